namespace Engine;

/// <summary>How a picture is shown in part, as a bar or clock does.</summary>
public enum FillKind { None, FromLeft, FromRight, FromBottom, FromTop, Clockwise, CounterClockwise }
