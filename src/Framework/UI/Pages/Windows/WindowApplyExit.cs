namespace Vrex;

/// <summary>Asks the player to confirm that he wants to leave.</summary>
public class WindowApplyExit : Window
{
    public Label? captionText;

    /// <summary>Page that the player goes to when he confirms.</summary>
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
            // If the parameter is true, this window itself sent the message.
            case Message.ApplyWindowApply when !parameters.Get<bool>(0):
                Event(Message.ApplyWindowApply, windowAfterApply, true);
                Show(false);
                break;
            case Message.ApplyWindowCancel: Show(false); break;
        }
    }

    /// <summary>Closes the question. This counts as the answer "no".</summary>
    public override void Close(float timeout) => SendToUI(Message.ApplyWindowCancel);

    public override void Show(bool show, params object?[] parameters)
    {
        base.Show(show, parameters);
        Transform.SiblingIndex = int.MaxValue;
    }
}
