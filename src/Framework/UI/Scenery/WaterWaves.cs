namespace Vrex;

/// <summary>Draws a strip of moving water by repeating one picture. The strip also rises and falls a little.</summary>
public class WaterWaves : Widget
{
    public Picture? picture;

    /// <summary>Horizontal speed in units per second; negative to move left.</summary>
    public float speed;

    /// <summary>Height in units by which the water rises and falls, and the seconds that one wave takes.</summary>
    public float heave = 3, time = 4;

    public WaterWaves() => CatchesPointer = false;

    public override void Draw(Painter painter)
    {
        if (picture == null) return;
        var rectangle = Transform.Area;
        var rise = heave * (float)Math.Sin(Clock.Time * Math.Tau / time);
        painter.DrawRow(picture, new(rectangle.Min + new Vector2(0, rise), rectangle.Size), (float)(Clock.Time * speed % picture.Size.X), Color);
    }
}
