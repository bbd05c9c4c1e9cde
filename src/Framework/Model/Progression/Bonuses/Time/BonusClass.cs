namespace Vrex;

/// <summary>The kinds of boost in the crowd game.</summary>
public enum BonusClass { None = 0, Speed = 1, Radius = 2, X2 = 3, Plus10 = 4, Magnet = 5 }
