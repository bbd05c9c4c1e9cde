namespace Vrex;

/// <summary>Names a sound in a configuration: an event of a container, or one written in place.</summary>
public class SoundGetter
{
    public string pathToContainers = "sound/containers/";
    public string containerPath = "sounds.containers.main";
    public string soundId = "";

    /// <summary>If there is one, it is played in place of the container's.</summary>
    public SoundEventBase? soundEvent;

    /// <summary>Logs each play.</summary>
    public bool debug;

    public SoundGetter() { }
    public SoundGetter(SoundEventBase soundEvent) => this.soundEvent = soundEvent;
    public SoundGetter(string containerPath, string soundId) => (this.containerPath, this.soundId) = (containerPath, soundId);

    public string FullPath => pathToContainers + containerPath;
    public SoundEventsContainer? Container => Resources.Load<SoundEventsContainer>(FullPath);

    public SoundSource? Play(params object?[] parameters)
    {
        if (debug) Log.Info($"Play sound '{soundId}' from container '{FullPath}'");
        if (soundEvent != null) return soundEvent.Play(parameters);
        if (Container is { } container) return container.Play([soundId, .. parameters]);
        Log.Error($"Container is null, {FullPath}");
        return null;
    }

    public override string ToString() => $"{FullPath}=>{soundId}";
}
