namespace Vrex;

/// <summary>A soldier's gait.</summary>
public enum SpeedState { Idle = 0, Walk = 1, Run = 2, Sprint = 3 }
