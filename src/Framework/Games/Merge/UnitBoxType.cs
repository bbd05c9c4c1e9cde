namespace Vrex;

/// <summary>The kinds of boxes that units arrive in.</summary>
public enum UnitBoxType { Usual = 0, Shop = 1, Gold = 2 }
