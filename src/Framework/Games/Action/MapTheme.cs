namespace Vrex;

/// <summary>The looks a map can have.</summary>
public enum MapTheme { Common = 0, Military = 1, Building = 2, Apocalyptic = 3 }
