namespace Vrex;

/// <summary>Reference to a sound in a configuration file: an event in a container, or an event written in place.</summary>
public class SoundGetter
{
    public string pathToContainers = "sound/containers/";

    /// <summary>File name of the container.</summary>
    public string containerPath = "sounds.containers.main";

    /// <summary>Id of the event in the container.</summary>
    public string soundId = "";

    /// <summary>Event to play instead of the container's. May be null.</summary>
    public SoundEventBase? soundEvent;

    /// <summary>Whether each play is logged.</summary>
    public bool debug;

    public SoundGetter() { }
    public SoundGetter(SoundEventBase soundEvent) => this.soundEvent = soundEvent;
    public SoundGetter(string containerPath, string soundId) => (this.containerPath, this.soundId) = (containerPath, soundId);
    public string FullPath => pathToContainers + containerPath;
    public SoundEventsContainer? Container => Resources.Load<SoundEventsContainer>(FullPath);

    /// <summary>Plays the sound. The parameters are passed to the event.</summary>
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
