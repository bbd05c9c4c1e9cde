namespace Vrex;

/// <summary>The kinds of ad.</summary>
public enum AdType { Rewarded = 0, Interstitial = 1, Banner = 2 }
