namespace Vrex;

/// <summary>What a unit does at a waypoint.</summary>
public enum WaypointType { None = 0, Finish = 1, Start = 2, Stop = 3 }
