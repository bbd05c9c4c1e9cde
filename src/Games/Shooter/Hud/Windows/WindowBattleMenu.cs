namespace Vrex.UI;

/// <summary>The pause menu. Its buttons return to the battle, or ask whether the player wants to leave.</summary>
public class WindowBattleMenu : Window
{
    public void Hide() => Show(false);

    public override void Show(bool show, params object?[] parameters)
    {
        base.Show(show, parameters);
        Transform.SiblingIndex = int.MaxValue;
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
