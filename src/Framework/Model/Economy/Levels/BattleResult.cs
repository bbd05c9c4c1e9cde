namespace Vrex;

/// <summary>Result of a battle or level for the player.</summary>
public enum BattleResult { Timeout = 0, Victory = 1, Defeat = 2, PlayerDead = 3, Draw = 4 }
