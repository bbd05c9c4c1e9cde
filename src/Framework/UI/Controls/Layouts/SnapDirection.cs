namespace Vrex;

/// <summary>The direction in which a drag snaps.</summary>
public enum SnapDirection { Horizontal = 0, Vertical = 1 }
