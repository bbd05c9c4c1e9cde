namespace Vrex;

/// <summary>The saved documents that are no data collection.</summary>
public enum FileType { None = 0, Profile = 1, Localization = 2 }
