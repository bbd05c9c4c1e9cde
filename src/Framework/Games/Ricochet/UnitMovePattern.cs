namespace Vrex;

/// <summary>How a target moves.</summary>
public enum UnitMovePattern { Run = 0, Jump = 1 }
