namespace Vrex;

/// <summary>Describes how a sound is played. Events form a chain: most of them only change, delay or suppress the sound of the next one.</summary>
public abstract class SoundEventBase
{
    /// <summary>Name for log lines.</summary>
    public string name = "";

    /// <summary>Plays the sound.</summary>
    /// <param name="parameters">Passed along the whole chain: position (Vector3), Transform to follow, id of an event in a container (string).</param>
    /// <returns>The source that plays the sound, or null if it is suppressed.</returns>
    public abstract SoundSource? Play(params object?[] parameters);
}

/// <summary>An event in a container, with the id by which it is played.</summary>
public class SoundEventSetting
{
    public string id = "";
    public SoundEventBase soundEvent = null!;
}
