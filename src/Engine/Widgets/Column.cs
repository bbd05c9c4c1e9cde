namespace Engine;

/// <summary>Places its children one below the other.</summary>
public sealed class Column() : Line(1);
