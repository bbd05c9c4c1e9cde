namespace Vrex.NET;

/// <summary>A place for the name under which the player would enter a room elsewhere. On one machine it does nothing.</summary>
public class Login : Component
{
    public TextInput? input;

    public void Change() { }
}
