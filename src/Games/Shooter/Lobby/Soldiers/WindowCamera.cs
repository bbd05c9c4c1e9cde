namespace Vrex.UI;

/// <summary>Window that a message can show or hide, independent of the page.</summary>
public class WindowCamera : Window
{
    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.ShowWindowRequest) Object.Active = parameters.Get<bool>(0);
    }
}
