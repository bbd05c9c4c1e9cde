namespace Vrex;

/// <summary>Lets a brain think twelve times a second on every display. Each begins at a moment of its own, so that no frame has to bear them all.</summary>
public sealed class AITicker
{
    public const float Interval = 1f / 12;

    float? wait;

    /// <summary>To be called once in every frame.</summary>
    public void Update(IAI? brain)
    {
        if (brain == null) return;
        wait = (wait ?? GameRandom.Source.NextSingle() * Interval) - Clock.Delta;
        if (wait > 0) return;
        wait = Math.Max(wait.Value + Interval, 0);
        brain.Tick();
    }
}
