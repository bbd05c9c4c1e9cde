namespace Vrex.HERO;

public static class WidgetGroupExtensions
{
    /// <summary>Evenly from the one opacity to the other; in no time, at once.</summary>
    public static IEnumerator<Wait> Fade(this WidgetGroup widgetGroup, float from, float to, float time)
    {
        for (var passed = 0f; passed < time; passed += Clock.Delta)
        {
            widgetGroup.Opacity = float.Lerp(from, to, passed / time);
            yield return Wait.NextFrame;
        }
        widgetGroup.Opacity = to;
    }
}
