namespace Vrex.UI;

/// <summary>Pauses the match while the player is in the menu. Opens the menu when he presses Escape or switches to another program.</summary>
public class BattlePause : BattlePanel
{
    long pageFrame;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.EndPause) SendToUI(Message.ExitMenuReturn);
        if (message != Message.SetPage) return;
        pageFrame = Clock.Frame;
        Clock.IsPaused = UI?.CurrentPage is Page.ExitMenu or Page.Settings or Page.ApplyExit;
    }

    /// <summary>Opens the menu when Escape is pressed. The key press that closed a window in this frame does not count.</summary>
    protected override void OnFrame()
    {
        if (InputState.WentDown(Key.Escape) && UI is { CurrentPage: Page.Battle } hub && pageFrame != Clock.Frame) hub.Reaction(Message.ExitMenu, []);
    }

    protected override void OnFocus(bool focused)
    {
        if (!focused && UI is { CurrentPage: Page.Battle or Page.Inventory } hub) hub.Reaction(Message.ExitMenu, []);
    }

    protected override void OnDestroyed() => Clock.IsPaused = false;
}
