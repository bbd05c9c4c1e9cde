namespace Vrex.CROWD;

/// <summary>Base class of the crowd game's windows with buttons.</summary>
public abstract class WindowCrowd : Window
{
    /// <summary>Id of the sound played on a click.</summary>
    public int soundOnButtonClick = 12;

    /// <summary>Runs an action, with the click sound, when a button is pressed.</summary>
    protected void OnPress(Button? button, Action action) => pressEffect.Wire(button, () =>
    {
        Sounds?.Play(soundOnButtonClick);
        action();
    });
}
