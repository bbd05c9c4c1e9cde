namespace Vrex.HERO;

/// <summary>The level band that a dash draws out behind the hero. A hop leaves none.</summary>
public class DashTrail : Component
{
    /// <summary>It grows so much faster than he moves, since half of a dash is hidden behind him.</summary>
    const float Stretch = 2;

    public Polyline band = null!;
    public float longest = 6;

    /// <summary>In which it is gone after a dash.</summary>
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

    /// <summary>Whoever puts him elsewhere calls this, or the jump counts as a dash.</summary>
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
