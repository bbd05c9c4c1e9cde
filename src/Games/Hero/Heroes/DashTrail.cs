namespace Vrex.HERO;

/// <summary>Straight trail behind the hero during a dash. A hop leaves none.</summary>
public class DashTrail : Component
{
    /// <summary>Metres of trail for each metre of movement. The hero himself hides half of it.</summary>
    const float Stretch = 2;

    public Polyline band = null!;

    /// <summary>Greatest length of the trail in metres.</summary>
    public float longest = 6;

    /// <summary>Seconds in which the trail disappears after a dash.</summary>
    public float seconds = 0.25f;

    float lastX;

    public float Length
    {
        get => -band.Points[^1].X;
        private set
        {
            band.Points[^1] = new(-Math.Clamp(value, 0, longest), 0, 0);
            band.Color = Color.White.Fade(MathF.Sqrt(Length / longest));
        }
    }

    /// <summary>Removes the trail. Call this after moving the hero to another place; otherwise that counts as a dash.</summary>
    public void Clear()
    {
        lastX = Transform.Position.X;
        Length = 0;
    }

    protected override void OnEnabled() => Clear();

    protected override void OnFrame()
    {
        var way = Transform.Position.X - lastX;
        lastX += way;
        Length += Math.Max(way, 0) * Stretch - (way > Clock.Delta ? 0 : longest * Clock.Delta / seconds);
    }
}
