namespace Vrex.UI;

/// <summary>Window of the cloakroom, without any content of its own. The game does not use it yet.</summary>
public class WindowCloakroom : Window
{
    public void CloseWindow() => Show(false);
}
