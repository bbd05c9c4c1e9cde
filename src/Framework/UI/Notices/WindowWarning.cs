namespace Vrex;

/// <summary>A warning that interrupts the player, whatever page is shown.</summary>
public class WindowWarning : Window
{
    const float FontSize = 30;
    const string Icons = "Textures/MessageIcons/";

    public Label? header, warningText;
    public Image? icon;

    static int shown;

    /// <summary>Whether the Escape key belongs to a warning.</summary>
    public static bool IsCapturingEscape => shown > 0;

    protected override bool CanCloseWithEscape => true;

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

    /// <summary>Hides the warning. It has no page, so it requests none.</summary>
    public override void Close(float timeout) => Show(false);

    /// <summary>Hides the warning.</summary>
    public void OnClickOk() => Show(false);

    /// <summary>Hides the warning. The cancel button has the same effect as the OK button.</summary>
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
    }
}

/// <summary>Content of a warning window.</summary>
/// <param name="Icon">Name of a picture in "Textures/MessageIcons/".</param>
public sealed record WarningMsg(string Header, string Message, string Icon);
