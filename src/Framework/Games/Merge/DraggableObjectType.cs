namespace Vrex;

/// <summary>What can be dragged on the merge board.</summary>
public enum DraggableObjectType { None = 0, Unit = 1 }
