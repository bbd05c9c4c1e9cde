namespace Vrex.NET;

/// <summary>Input for the name with which the player would join a match on a network. In a match on one computer it does nothing.</summary>
public class Login : Component
{
    public TextInput? input;

    public void Change() { }
}
