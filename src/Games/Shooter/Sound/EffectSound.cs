namespace Vrex;

/// <summary>Plays a sound at the position of an effect, each time that the effect is shown.</summary>
public class EffectSound : MonoBehaviourBase
{
    /// <summary>Id of the sound.</summary>
    public int id = -1;

    bool isDue;

    protected override void OnEnabled() => isDue = true;

    /// <summary>Plays the sound one frame late, since an effect is enabled before it is moved to its position.</summary>
    protected override void OnFrame()
    {
        if (isDue) Sounds?.Play(id, Transform.Position);
        isDue = false;
    }
}
