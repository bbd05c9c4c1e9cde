namespace Vrex;

/// <summary>The currencies of a price in the old form.</summary>
public enum ValutaName { None = 0, Credits = 1, Expa = 2, Gold = 3, Point = 4, Money = 5 }
