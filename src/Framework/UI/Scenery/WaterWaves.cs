namespace Vrex;

/// <summary>A strip of water that drifts by, again and again the same picture, and rises and falls a little.</summary>
public class WaterWaves : Widget
{
    public Picture? picture;

    /// <summary>Units in a second; to the left below 0.</summary>
    public float speed;

    /// <summary>How far it rises and falls, and how many seconds that takes.</summary>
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
