namespace Vrex;

/// <summary>Squash-and-stretch animation.</summary>
static class SquashAndStretch
{
    /// <summary>Scales an object through the given steps, starting from its current scale. Each step eases out.</summary>
    public static IEnumerator<Wait> Play(Transform thing, params (float Seconds, float Width, float Height)[] steps)
    {
        foreach (var (seconds, width, height) in steps)
        {
            var (start, end) = (thing.LocalScale, new Vector3(width, height, 1));
            for (var time = Clock.Delta; time < seconds; time += Clock.Delta)
            {
                thing.LocalScale = Vector3.Lerp(start, end, Easing.Out(time / seconds, 2));
                yield return Wait.NextFrame;
            }
            thing.LocalScale = end;
        }
    }
}
