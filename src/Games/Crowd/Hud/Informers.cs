namespace Vrex.CROWD;

/// <summary>
/// Base class of notices during a match. A notice closes automatically, and a new one replaces it at once. It stands below the player's
/// crowd, or above it at the lower edge of the town, where the camera stays behind.
/// </summary>
public abstract class WindowNoticeCrowd : Window
{
    /// <summary>Height of the player's leader in the window, 0 to 1, below which notices stand above his crowd.</summary>
    const float LeastHeight = 0.45f;

    /// <summary>Distance between the two places of a notice, in canvas units.</summary>
    const float Lift = 480;

    /// <summary>Seconds until the notice closes, if the request names none.</summary>
    public int showTimeByDefault = MonoBehaviourGangs.NoticeSeconds;

    public override void Show(bool show, params object?[] parameters)
    {
        base.Show(show, parameters);
        if (!show) return;
        Apply(parameters);
        var leader = (ActionServices.GameManager as GameManagerCrowd)?.Preview.Leader;
        Transform.Offset = new(0, leader.AliveOrNull()?.Transform.Position.From3DToUI(MainCamera).Y < LeastHeight ? Lift : 0);
        Close(parameters.Int() is var seconds and > 0 ? seconds : showTimeByDefault);
    }

    /// <summary>Fills the notice from the parameters of the request.</summary>
    protected abstract void Apply(object?[] parameters);

    /// <summary>Does nothing, so that Escape leaves the match instead of closing the notice.</summary>
    protected override void OnFrame() { }
}

/// <summary>Warns that the time is running out.</summary>
public class WindowTimeInformer : WindowNoticeCrowd
{
    public Label informerText = null!;

    /// <summary>Parameters: text key, colour, seconds, and optionally a sound.</summary>
    protected override void Apply(object?[] parameters)
    {
        informerText.Text = (parameters.Str() ?? "").Translate();
        informerText.Color = parameters.Get<Color>(0);
        if (parameters.Get<int?>(1) is int sound and >= 0) Sounds?.Play(sound);
    }
}

/// <summary>Tells what was picked up, or who has defeated whom.</summary>
public class WindowInformer : WindowNoticeCrowd
{
    static readonly Color red = new(1, 0, 0);

    /// <summary>The two lines of text.</summary>
    public Label informerTopText = null!, informerBottomText = null!;

    public SceneObject informerIcon = null!;

    /// <summary>Parameters: the defeated crowd and its attacker; or two texts, the colour of the second, and whether the icon is visible.</summary>
    protected override void Apply(object?[] parameters)
    {
        var (victim, killer) = (parameters.Get<PlayerCrowd>(0), parameters.Get<PlayerCrowd>(1));
        if (victim == null) Tell((parameters.Text(0), Color.White), (parameters.Text(1), parameters.Get<Color>(0)), parameters.Get<bool>(0));
        else if (killer != null) Tell((DeedOf(killer), killer.Color), victim.IsMine ? ("caption_you", red) : (victim.Nick, victim.Color), withIcon: true);
        else if (victim.IsMine) Tell(("caption_killed", red), default, withIcon: false);
        else Tell(("caption_you_kill", Color.White), (victim.Nick, victim.Color), withIcon: true);
    }

    static string DeedOf(PlayerCrowd killer) => killer.IsMine ? "caption_you_kill" : killer.Nick + "caption_kill_to".Translate();

    void Tell((string? Text, Color Color) top, (string? Text, Color Color) bottom, bool withIcon)
    {
        Write(informerTopText, top.Text, top.Color);
        Write(informerBottomText, bottom.Text, bottom.Color);
        informerIcon.Active = withIcon;
    }

    static void Write(Label label, string? text, Color color)
    {
        label.Text = text?.Translate() ?? "";
        label.Color = color;
        label.Object.Active = text is { Length: > 0 };
    }
}
