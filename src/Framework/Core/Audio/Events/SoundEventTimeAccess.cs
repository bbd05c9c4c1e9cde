namespace Vrex;

/// <summary>Plays the next event only if it has not just been played.</summary>
public class SoundEventTimeAccess : SoundEventSimple
{
    /// <summary>In seconds.</summary>
    public float timeAccess = 0.125f;

    double lastTime;

    public override SoundSource? Play(params object?[] parameters)
    {
        var now = ExtensionsBase.CurrentTime();
        if (now - lastTime < timeAccess) return null;
        lastTime = now;
        return base.Play(parameters);
    }
}
