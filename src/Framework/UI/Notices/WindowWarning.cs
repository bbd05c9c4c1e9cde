namespace Vrex;

/// <summary>Interrupts the player with a warning, whatever page is shown.</summary>
public class WindowWarning : Window
{
    const float FontSize = 30;
    const string Icons = "Textures/MessageIcons/";

    public Label? header, warningText;
    public Image? icon;

    static int shown;
    static long goneInFrame = -1;

    static WindowWarning() => Game.Resetting += () => goneInFrame = -1;

    /// <summary>Also in the frame in which a warning has gone: the windows below may come after it in that frame.</summary>
    public static bool IsCapturingEscape => shown > 0 || goneInFrame == Clock.Frame;

    protected override bool CanCloseWithEscape => !FullScreenCover.IsShown;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Warning && parameters.Get<WarningMsg>(0) is { } warning) Warning(warning);
    }

    public void Warning(WarningMsg msg)
    {
        if (warningText != null)
        {
            warningText.Text = msg.Message;
            warningText.Size = FontSize;
        }
        if (header != null) header.Text = msg.Header;
        if (icon != null) icon.Picture = Resources.Load<Picture>(Icons + msg.Icon);
        Show(true);
    }

    /// <summary>It has no page, so it asks for none.</summary>
    public override void Close(float timeout) => Show(false);

    public void OnClickOk() => Show(false);
    public void OnClickCancel() => Show(false);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        shown++;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        shown--;
        goneInFrame = Clock.Frame;
    }
}

/// <summary>What the warning window shows.</summary>
/// <param name="Icon">The name of a picture in "Textures/MessageIcons/".</param>
public sealed record WarningMsg(string Header, string Message, string Icon);
