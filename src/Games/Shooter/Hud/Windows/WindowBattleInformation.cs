namespace Vrex.UI;

/// <summary>A line that tells the player what to do. A message without a text hides it.</summary>
public class WindowBattleInformation : Window
{
    public Label label = null!;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.BattleInformation) (label.Object.Active, label.Text) = (parameters.ContainsType<string>(), parameters.Str() ?? "");
    }
}
