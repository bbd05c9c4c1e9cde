namespace Vrex.UI;

/// <summary>Hides its part of the battle screen while the score board is open, which would cover it or show the same.</summary>
public class HiddenByBoard : BattlePanel
{
    public override void Reaction(Message message, object?[] parameters)
    {
        if (message is Message.WindowOpened or Message.WindowClosed && parameters.Get<WindowType>(0) == WindowType.Result)
            Get<WidgetGroup>()!.Opacity = message == Message.WindowOpened ? 0 : 1;
    }
}
