namespace Vrex.NET;

/// <summary>Input for the name with which the player would join a match on a network. In a match on one computer it does nothing.</summary>
public class Login : Component
{
    public TextInput? input;

    /// <summary>Handles a change of the name. Does nothing in a match on one computer.</summary>
    public void Change() { }
}
