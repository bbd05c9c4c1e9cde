namespace Vrex;

/// <summary>How a battle or a level ended for the player.</summary>
public enum BattleResult { Timeout = 0, Victory = 1, Defeat = 2, PlayerDead = 3, Draw = 4 }
