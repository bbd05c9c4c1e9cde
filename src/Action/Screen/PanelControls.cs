namespace Vrex.UI;

/// <summary>Tells how to move, until the player does. The longer the player steers, the faster it fades.</summary>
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
