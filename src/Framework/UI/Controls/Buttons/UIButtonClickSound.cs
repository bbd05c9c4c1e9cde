namespace Vrex;

/// <summary>Plays a sound when a button is clicked.</summary>
public class UIButtonClickSound : MonoBehaviourBase
{
    /// <summary>Id of the sound; -1 to play <see cref="soundEvent"/> instead.</summary>
    public int soundOnButtonClick = -1;
    public SoundGetter? soundEvent;

    /// <summary>The button. If null, the one on the same object.</summary>
    public Button? button;

    public Button? CurrentButton => button ??= Get<Button>();

    public void PlaySound()
    {
        if (soundOnButtonClick >= 0) Sounds?.Play(soundOnButtonClick);
        else soundEvent?.Play();
    }

    protected override void OnFirstFrame() => CurrentButton?.Clicked.Add(PlaySound);
    protected override void OnDestroyed() => button?.Clicked.Remove(PlaySound);
}
