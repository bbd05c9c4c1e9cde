namespace Vrex.UI;

/// <summary>One line that tells the player what to do, until a message without a text takes it away.</summary>
public class WindowBattleInformation : Window
{
    public Label label = null!;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.BattleInformation) (label.Object.Active, label.Text) = (parameters.ContainsType<string>(), parameters.Str() ?? "");
    }
}
