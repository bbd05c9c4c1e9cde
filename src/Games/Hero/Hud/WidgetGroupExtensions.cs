namespace Vrex.HERO;

public static class WidgetGroupExtensions
{
    /// <summary>Changes a group's opacity evenly over some seconds; with a time of 0, at once.</summary>
    public static IEnumerator<Wait> Fade(this WidgetGroup widgetGroup, float from, float to, float time)
    {
        for (var passed = 0f; passed < time; passed += Clock.UiDelta)
        {
            widgetGroup.Opacity = float.Lerp(from, to, passed / time);
            yield return Wait.NextFrame;
        }
        widgetGroup.Opacity = to;
    }
}
