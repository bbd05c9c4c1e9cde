namespace Vrex.UI;

/// <summary>Pauses the match while the player is in the menu. Opens the menu when he presses Escape or switches to another program.</summary>
public class BattlePause : BattlePanel
{
    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.EndPause) SendToUI(Message.ExitMenuReturn);
        if (message == Message.SetPage) Clock.IsPaused = UI?.CurrentPage is Page.ExitMenu or Page.Settings or Page.ApplyExit;
    }

    /// <summary>Opens the menu when Escape is pressed, and when the player has switched to another program while the map was loading.</summary>
    protected override void OnFrame()
    {
        if (!InputState.HasFocus) OnFocus(false);
        if (!InputState.WentDown(Key.Escape) || UI is not { CurrentPage: Page.Battle } hub) return;
        hub.Reaction(Message.ExitMenu, []);
        InputState.Consume(Key.Escape);
    }

    protected override void OnFocus(bool focused)
    {
        if (!focused && UI is { CurrentPage: Page.Battle or Page.Inventory } hub) hub.Reaction(Message.ExitMenu, []);
    }

    protected override void OnDestroyed() => Clock.IsPaused = false;
}
