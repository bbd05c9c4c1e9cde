namespace Vrex.UI;

/// <summary>The window of the cloakroom's page.</summary>
public class WindowCloakroom : Window
{
    public void CloseWindow() => Show(false);
}
