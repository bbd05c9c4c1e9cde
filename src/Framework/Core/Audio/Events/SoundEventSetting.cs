namespace Vrex;

/// <summary>An event in a container, with the id by which it is asked for.</summary>
public class SoundEventSetting
{
    public string id = "";
    public SoundEventBase soundEvent = null!;
}
