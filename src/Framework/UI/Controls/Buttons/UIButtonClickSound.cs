namespace Vrex;

/// <summary>Gives any button a sound.</summary>
public class UIButtonClickSound : MonoBehaviourBase
{
    /// <summary>-1 plays the sound event instead.</summary>
    public int soundOnButtonClick = -1;
    public SoundGetter? soundEvent;

    /// <summary>The one beside this component, if nothing is said.</summary>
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
