namespace Vrex;

/// <summary>What a cell of the merge board holds.</summary>
public enum UnitState { Hidden = 0, Normal = 1, Busy = 2 }
