namespace Vrex;

/// <summary>Plays the next event only near the listener.</summary>
public class SoundEventListenerDistance : SoundEventSimple
{
    public float distance = 50;

    public override SoundSource? Play(params object?[] parameters)
    {
        if (Listener.Current is { } listener)
            return Vector3.Distance(parameters.Get<Vector3>(0), listener.Transform.Position) > distance ? null : base.Play(parameters);
        Log.Error($"{name} listener is null!");
        return null;
    }
}
