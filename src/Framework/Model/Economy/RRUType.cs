namespace Vrex;

/// <summary>How a reward changes what the player has.</summary>
public enum RRUType { Addition = 0, Multiplication = 1 }
