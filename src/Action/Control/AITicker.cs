namespace Vrex;

/// <summary>Runs an AI twelve times per second at any frame rate. Each starts at a random moment, so that they don't all run in the same frame.</summary>
public sealed class AITicker
{
    /// <summary>Seconds between two runs of the AI.</summary>
    public const float Interval = 1f / 12;

    float? wait;

    /// <summary>Runs the AI if its time has come. Must be called once in every frame.</summary>
    public void Update(IAI? brain)
    {
        if (brain == null) return;
        wait = (wait ?? GameRandom.Generator.NextSingle() * Interval) - Clock.Delta;
        if (wait > 0) return;
        wait = Math.Max(wait.Value + Interval, 0);
        brain.Tick();
    }
}
