namespace Vrex;

/// <summary>The direction in which a <see cref="Qel.UI.DragSnapper"/> scrolls.</summary>
public enum SnapDirection { Horizontal = 0, Vertical = 1 }
