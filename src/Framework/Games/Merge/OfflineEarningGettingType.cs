namespace Vrex;

/// <summary>How the player collects what was earned while away.</summary>
public enum OfflineEarningGettingType { Usual = 1, Ads = 2, Gems = 3 }
