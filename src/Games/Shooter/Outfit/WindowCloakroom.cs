namespace Vrex.UI;

/// <summary>Window of the cloakroom, without any content of its own. No template uses it yet.</summary>
public class WindowCloakroom : Window
{
    public void CloseWindow() => Show(false);
}
