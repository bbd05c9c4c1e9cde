namespace Vrex.UI;

/// <summary>Shows how to move, until the player does. The longer the player moves, the faster the panel fades.</summary>
public class PanelControls : BattlePanel
{
    public WidgetGroup canvasGroup = null!;

    int movesHeard;

    protected override StaticType Sender => StaticType.Input;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Axis && parameters.IsSteering()) movesHeard++;
    }

    protected override void OnFrame()
    {
        canvasGroup.Opacity -= movesHeard * Clock.Delta;
        if (canvasGroup.Opacity <= 0) Object.Destroy();
    }
}
