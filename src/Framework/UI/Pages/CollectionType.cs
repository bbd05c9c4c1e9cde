namespace Vrex;

/// <summary>Where a window takes the items of its list from.</summary>
public enum CollectionType { None = 0, Datas = 1, Refs = 2 }
