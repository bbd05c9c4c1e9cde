namespace Vrex;

/// <summary>Lets an effect be heard from its place each time that it is shown.</summary>
public class EffectSound : MonoBehaviourBase
{
    public int id = -1;

    bool isDue;

    protected override void OnEnabled() => isDue = true;

    /// <summary>An effect is switched on before it is put in its place.</summary>
    protected override void OnFrame()
    {
        if (isDue) Sounds?.Play(id, Transform.Position);
        isDue = false;
    }
}
