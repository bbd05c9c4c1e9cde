namespace Vrex;

/// <summary>What a map is for.</summary>
public enum MapType { None = 0, Loading = 1, Hangar = 2, Tutorial = 3, Battle = 4 }
