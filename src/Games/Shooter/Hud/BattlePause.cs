namespace Vrex.UI;

/// <summary>Opens the menu at Escape and when the player turns to another window, and lets the match stand still for as long as the player is in it.</summary>
public class BattlePause : BattlePanel
{
    float? paceBefore;
    long pageFrame;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.EndPause) SendToUI(Message.ExitMenuReturn);
        if (message != Message.SetPage) return;
        pageFrame = Clock.Frame;
        if (UI?.CurrentPage is Page.ExitMenu or Page.Settings or Page.ApplyExit) Stop();
        else GoOn();
    }

    /// <summary>The press that has just closed a window does not open the next.</summary>
    protected override void OnFrame()
    {
        if (InputState.WentDown(Key.Escape) && UI is { CurrentPage: Page.Battle } hub && pageFrame != Clock.Frame) hub.Reaction(Message.ExitMenu, []);
    }

    protected override void OnFocus(bool focused)
    {
        if (!focused && UI is { CurrentPage: Page.Battle or Page.Inventory } hub) hub.Reaction(Message.ExitMenu, []);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        GoOn();
    }

    void Stop() => (paceBefore, Clock.Scale) = (paceBefore ?? Clock.Scale, 0);

    void GoOn() => (Clock.Scale, paceBefore) = (paceBefore ?? Clock.Scale, null);
}
