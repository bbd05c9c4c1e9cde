namespace Vrex;

/// <summary>Why the battle result is shown.</summary>
public enum ResultContext { None = 0, CalculatedResult = 1, PlayerDead = 2, TabPressed = 3 }
