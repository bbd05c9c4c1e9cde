namespace Vrex.UI;

/// <summary>A window that also comes and goes on request, whatever the page.</summary>
public class WindowCamera : Window
{
    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.ShowWindowRequest) Object.Active = parameters.Get<bool>(0);
    }
}
