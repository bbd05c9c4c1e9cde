namespace ZuTools;

/// <summary>How a widget changes its value on screen.</summary>
public enum WidgetAnimation
{
    None = 0,
    Typing = 1,
    Alpha = 2,
    Scale = 3,
    Rotation = 4,
    ValueIncrement = 5,
    Fill = 6,
}
