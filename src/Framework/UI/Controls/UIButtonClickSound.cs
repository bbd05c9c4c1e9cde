namespace Vrex;

/// <summary>Gives any button a sound.</summary>
public class UIButtonClickSound : MonoBehaviourBase
{
    public int soundOnButtonClick = -1;

    /// <summary>The one beside this component, if nothing is said.</summary>
    public Button? button;

    public Button? CurrentButton => button ??= Get<Button>();

    public void PlaySound()
    {
        if (soundOnButtonClick >= 0) Sounds?.Play(soundOnButtonClick);
    }

    protected override void OnFirstFrame() => CurrentButton?.Clicked.Add(PlaySound);
    protected override void OnDestroyed() => button?.Clicked.Remove(PlaySound);
}
