namespace Vrex.HERO;

/// <summary>The cloth of a checkpoint's flag. Unfolds when it is enabled.</summary>
public class Flag : Component
{
    const float UnfoldTime = 0.2f;

    /// <summary>The folded flag, hidden once this one unfolds.</summary>
    public SceneObject? furled;
    public SoundGetter? sound;

    protected override void OnEnabled()
    {
        furled?.Active = false;
        sound?.Play();
        StartRoutine(Unfold());
    }

    IEnumerator<Wait> Unfold()
    {
        for (var share = 0f; share < 1; share += Clock.Delta / UnfoldTime)
        {
            Transform.LocalScale = new(share, 1, 1);
            yield return Wait.NextFrame;
        }
        Transform.LocalScale = Vector3.One;
    }
}
