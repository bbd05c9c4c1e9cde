namespace Vrex;

/// <summary>Plays a sound when a toggle is turned on.</summary>
public class UIToggleClickSound : MonoBehaviourBase
{
    /// <summary>Id of the sound; -1 for none.</summary>
    public int soundOnButtonClick = 12;

    /// <summary>The toggle. If null, the one on the same object.</summary>
    public Toggle? button;

    public Toggle? CurrentToggle => button ??= Get<Toggle>();

    public void PlaySound(bool on)
    {
        if (on && soundOnButtonClick >= 0) Sounds?.Play(soundOnButtonClick);
    }

    protected override void OnFirstFrame() => CurrentToggle?.Changed.Add(PlaySound);
    protected override void OnDestroyed() => button?.Changed.Remove(PlaySound);
}
