namespace Vrex.UI;

/// <summary>Shows for some seconds what the player was rewarded for, and the points.</summary>
public class WindowBattleAchievements : Window
{
    const float FadeIn = 1, Stay = 3, FadeOut = 3;

    public Label action = null!, points = null!;
    public WidgetGroup group = null!;

    Routine? notice;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message != Message.BattleAchieveRequest || !IsShown) return;
        action.Text = (parameters.Str() ?? "").Translate();
        points.Text = $"+{parameters.Int()}";
        notice?.Stop();
        notice = StartRoutine(Notice());
    }

    protected override void OnEnabled() => group.Opacity = 0;

    /// <summary>Fades the notice in and out. Continues from the present opacity, as the notice would stay pale during many quick hits.</summary>
    IEnumerator<Wait> Notice()
    {
        while ((group.Opacity = Math.Min(1, group.Opacity + Clock.Delta / FadeIn)) < 1) yield return Wait.NextFrame;
        yield return Wait.Seconds(Stay);
        while ((group.Opacity = Math.Max(0, group.Opacity - Clock.Delta / FadeOut)) > 0) yield return Wait.NextFrame;
    }
}
