namespace Vrex.UI;

/// <summary>The pause menu. Its buttons return to the battle, or ask whether the player wants to leave.</summary>
public class WindowBattleMenu : Window
{
    long shownIn = -1;

    /// <summary>Whether Escape closes the menu. The key press that opened the menu does not count.</summary>
    protected override bool CanCloseWithEscape => base.CanCloseWithEscape && shownIn != Clock.Frame;

    public void Hide() => Show(false);

    public override void Show(bool show, params object?[] parameters)
    {
        base.Show(show, parameters);
        Transform.SiblingIndex = int.MaxValue;
        shownIn = Clock.Frame;
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        switch (message)
        {
            case Message.BattleMenuToExit: Obey("To Exit", Message.ApplyExitWindow, "iExitCaption".Translate(), Page.None); break;
            case Message.BattleMenuToBase: Obey("To Base", Message.ApplyExitWindow, "iToBaseCaption".Translate(), true, Page.Base); break;
            case Message.ExitMenuReturn: Obey("Exit Menu Return", Message.LockCursor, true); break;
            case Message.EndPause: Obey("EndPause", Message.LockCursor, true); break;
        }
    }

    void Obey(string command, Message answer, params object?[] parameters)
    {
        Log.Info($"[WindowBattleMenu] {command} command!", this);
        Event(answer, parameters);
        Hide();
    }
}
