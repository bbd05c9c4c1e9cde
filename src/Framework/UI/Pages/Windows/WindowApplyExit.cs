namespace Vrex;

/// <summary>Asks whether the player really wants to leave.</summary>
public class WindowApplyExit : Window
{
    public Label? captionText;
    public Page windowAfterApply = Page.Base;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        switch (message)
        {
            case Message.ApplyExitWindowData:
                if (captionText != null) captionText.Text = parameters.Get<string>(0) ?? "";
                windowAfterApply = parameters.Get<Page>(0);
                break;
            // With true it is the answer that this window has sent itself.
            case Message.ApplyWindowApply when !parameters.Get<bool>(0):
                Event(Message.ApplyWindowApply, windowAfterApply, true);
                Show(false);
                break;
            case Message.ApplyWindowCancel: Show(false); break;
        }
    }

    /// <summary>Whoever closes the question has said no.</summary>
    public override void Close(float timeout) => SendToUI(Message.ApplyWindowCancel);

    public override void Show(bool show, params object?[] parameters)
    {
        base.Show(show, parameters);
        Transform.SiblingIndex = int.MaxValue;
    }
}
