namespace Vrex.UI.TRAFFIC;

/// <summary>
/// A window at the end of a drive. It is left once, and only by what its buttons do: Escape and the pedal's keys press
/// the plain one.
/// </summary>
public abstract class WindowEndTraffic : WindowTraffic
{
    public Button okButton = null!;
    public int soundClick = 12;

    bool isWatching;

    /// <summary>It is on screen, and waits for no video.</summary>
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
        if (InputState.WentDown(Key.Escape) && !FullScreenCover.IsShown) OnOkClick();
        else if (Pedal.KeyWentDown) okButton.Press();
    }

    protected void Wire(Button button, Action action) => pressEffect.Wire(button, () =>
    {
        Sounds?.Play(soundClick);
        action();
    });

    /// <param name="ended">Hears whether it was watched to its end.</param>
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
