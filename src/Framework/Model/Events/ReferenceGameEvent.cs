namespace Vrex;

/// <summary>Timed game event. Its settings change some things in the game while it is running.</summary>
public class ReferenceGameEvent : ReferenceSelectableObject
{
    /// <summary>Relative probability of this event.</summary>
    [Saved] public double weight = 100;

    /// <summary>Text key of the caption below the event's icon.</summary>
    [Saved] public string iconCaptionKey = "event_icon_caption";
    [Saved] public string descriptionKey = "event_description";

    /// <summary>Settings that apply during the event. <see cref="SettingName.Duration"/> is its length in seconds.</summary>
    [Saved] public Settings settings = new();

    public ReferenceGameEvent() => type = ReferenceType.GameEvents;
}

/// <summary>All timed game events of a game.</summary>
public class ReferenceGameEvents : ReferenceList<ReferenceGameEvent>
{
    /// <summary>Seconds from the end of one event to the start of the next.</summary>
    public double delay = 86400;

    /// <summary>Start time that content may contain. It has no effect: the first event starts with the player's first visit.</summary>
    public double startEventsTS;
}
