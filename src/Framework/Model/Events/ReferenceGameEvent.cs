namespace Vrex;

/// <summary>A special day: while it lasts, its settings change some things in the game.</summary>
public class ReferenceGameEvent : ReferenceSelectableObject
{
    /// <summary>How often it comes, compared with the others.</summary>
    [Saved] public double weight = 100;

    [Saved] public string iconCaptionKey = "event_icon_caption";
    [Saved] public string descriptionKey = "event_description";

    /// <summary>Among them its <see cref="SettingName.Duration"/> in seconds.</summary>
    [Saved] public Settings settings = new();

    public ReferenceGameEvent() => type = ReferenceType.GameEvents;
}

/// <summary>All special days of the game.</summary>
public class ReferenceGameEvents : ReferenceList<ReferenceGameEvent>
{
    /// <summary>Seconds between the end of one and the start of the next.</summary>
    public double delay = 86400;

    /// <summary>A record may state it; the first day begins with the first visit all the same.</summary>
    public double startEventsTS;
}
