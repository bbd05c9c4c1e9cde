namespace Vrex.UI;

/// <summary>Window of the cloakroom page.</summary>
public class WindowCloakroom : Window
{
    public void CloseWindow() => Show(false);
}
