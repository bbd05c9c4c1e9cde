namespace Vrex.CROWD;

/// <summary>The base of the crowd battle's windows with buttons of their own.</summary>
public abstract class WindowCrowd : Window
{
    public int soundOnButtonClick = 12;

    protected void OnPress(Button? button, Action action) => pressEffect.Wire(button, () =>
    {
        Sounds?.Play(soundOnButtonClick);
        action();
    });
}
