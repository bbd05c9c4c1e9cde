namespace Engine;

/// <summary>Where a text stands in its rectangle; in the order of reading, three to a row.</summary>
public enum TextAlign { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }
