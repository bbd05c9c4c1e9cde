namespace Vrex;

/// <summary>Says how a sound is played. Most events only change, delay or withhold what the next one in their chain plays.</summary>
public abstract class SoundEventBase
{
    /// <summary>For log lines.</summary>
    public string name = "";

    /// <param name="parameters">Pass through the whole chain: a position, a transform, the id of an event in a container.</param>
    /// <returns>The source that plays, if one does.</returns>
    public abstract SoundSource? Play(params object?[] parameters);
}

/// <summary>An event in a container, with the id by which it is asked for.</summary>
public class SoundEventSetting
{
    public string id = "";
    public SoundEventBase soundEvent = null!;
}
