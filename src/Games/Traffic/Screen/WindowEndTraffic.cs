namespace Vrex.UI.TRAFFIC;

/// <summary>
/// Base class of the windows at the end of a drive. They can only be left once and by their buttons. Escape and the
/// pedal's keys press the main button.
/// </summary>
public abstract class WindowEndTraffic : WindowTraffic
{
    public Button okButton = null!;

    /// <summary>Id of the sound played on a click.</summary>
    public int soundClick = 12;

    bool isWatching;

    /// <summary>Whether the window is shown and no video is playing.</summary>
    protected bool IsOpen => IsShown && !isWatching;

    public abstract void OnOkClick();

    protected override void Init() => Wire(okButton, OnOkClick);

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        isWatching = false;
    }

    protected override void OnFrame()
    {
        if (InputState.WentDown(Key.Escape)) OnOkClick();
        else if (Pedal.KeyWentDown) okButton.Press();
    }

    protected void Wire(Button button, Action action) => pressEffect.Wire(button, () =>
    {
        Sounds?.Play(soundClick);
        action();
    });

    /// <param name="ended">Called after the video, with whether it was watched to the end.</param>
    protected void Watch(IPrice video, Action<bool> ended)
    {
        if (!IsOpen) return;
        isWatching = true;
        video.Pay(Payer!, watched =>
        {
            isWatching = false;
            if (IsShown) ended(watched);
        }, 1);
    }
}
