namespace Vrex;

/// <summary>A special day: while it lasts, its settings change some things in the game.</summary>
public class ReferenceGameEvent : ReferenceSelectableObject
{
    public string descriptionKey = "event_description";
    public string iconCaptionKey = "event_icon_caption";

    /// <summary>How often it comes, compared with the others.</summary>
    public double weight = 100;

    /// <summary>Among them its <see cref="SettingName.Duration"/> in seconds.</summary>
    public Settings settings = new();

    public ReferenceGameEvent() => type = ReferenceType.GameEvents;

    public override Dictionary<string, object?> Serialize() => new(base.Serialize())
    {
        ["weight"] = weight,
        ["iconCaptionKey"] = iconCaptionKey,
        ["descriptionKey"] = descriptionKey,
        ["settings"] = settings.Serialize(),
    };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        weight = dictionary.Extract<double>("weight");
        iconCaptionKey = dictionary.Extract<string>("iconCaptionKey") ?? "";
        descriptionKey = dictionary.Extract<string>("descriptionKey") ?? "";
        settings = new(dictionary.Extract<Dictionary<string, object?>>("settings"));
    }
}

/// <summary>All special days of the game.</summary>
public class ReferenceGameEvents : ReferenceList<ReferenceGameEvent>
{
    /// <summary>Seconds between the end of one and the start of the next.</summary>
    public double delay = 86400;

    /// <summary>A record may state it; the first day begins with the first visit all the same.</summary>
    public double startEventsTS;
}
