namespace Vrex;

/// <summary>Squashes and stretches things as if they were soft.</summary>
static class SquashAndStretch
{
    /// <summary>Goes from the present scale through the given ones, each reached softly.</summary>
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
