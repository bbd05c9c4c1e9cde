namespace Vrex.CROWD;

/// <summary>The base of the crowd battle's windows with buttons of their own.</summary>
public abstract class WindowCrowd : Window
{
    public int soundOnButtonClick = 12;

    /// <summary>The action follows the press effect, unless the window has been swept away meanwhile.</summary>
    protected void OnPress(Button? button, Action action) => pressing.Wire(button, () =>
    {
        if (!this.IsAlive() || !IsShown) return;
        Sounds?.Play(soundOnButtonClick);
        action();
    });
}
