namespace Vrex;

/// <summary>Has another event play, and may change what comes of it.</summary>
public abstract class SoundEventSimple : SoundEventBase
{
    public SoundEventBase? output;

    public override SoundSource? Play(params object?[] parameters)
    {
        if (output == null) Log.Error($"{name} sound event is null!");
        var source = output?.Play(parameters);
        if (source != null) Change(source, parameters);
        return source;
    }

    protected virtual void Change(SoundSource source, object?[] parameters) { }
}
