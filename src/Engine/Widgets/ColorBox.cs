namespace Engine;

/// <summary>A plain area of one colour, such as the dim ground behind a window.</summary>
public sealed class ColorBox : Widget
{
    public override void Draw(Painter painter) => painter.Fill(Transform.Area, Color);
}
