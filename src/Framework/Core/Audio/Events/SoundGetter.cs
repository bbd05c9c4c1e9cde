namespace Vrex;

/// <summary>Names a sound in a configuration: an event of a container, or one written in place.</summary>
public class SoundGetter
{
    public string pathToContainers = "sound/containers/";
    public string containerPath = "sounds.containers.main";
    public string soundId = "";

    /// <summary>If there is one, it is played in place of the container's.</summary>
    public SoundEventBase? soundEvent;

    public string FullPath => pathToContainers + containerPath;

    public SoundSource? Play(params object?[] parameters)
    {
        if (soundEvent != null) return soundEvent.Play(parameters);
        if (Resources.Load<SoundEventsContainer>(FullPath) is { } container) return container.Play([soundId, .. parameters]);
        Log.Error($"Container is null, {FullPath}");
        return null;
    }

    public override string ToString() => $"{FullPath}=>{soundId}";
}
