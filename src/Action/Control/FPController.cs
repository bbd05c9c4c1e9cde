namespace Vrex;

/// <summary>How far a jump has come.</summary>
public enum JumpState { None = -1, Start = 0, Air = 1, Land = 2 }
