namespace Vrex.HERO;

public static class Fading
{
    /// <summary>Evenly from the one opacity to the other; in no time, at once.</summary>
    public static IEnumerator<Wait> Fade(this Group group, float from, float to, float time)
    {
        for (var passed = 0f; passed < time; passed += Clock.Delta)
        {
            group.Opacity = float.Lerp(from, to, passed / time);
            yield return Wait.NextFrame;
        }
        group.Opacity = to;
    }
}
