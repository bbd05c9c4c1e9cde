namespace Vrex.UI;

public class WindowCloakroom : Window
{
    public void CloseWindow() => Show(false);
}
