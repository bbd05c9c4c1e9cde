namespace Vrex;

/// <summary>Sound events by id, loaded from a content file. All users share the events and their state, such as the turn of a list.</summary>
public class SoundEventsContainer : SoundEventBase
{
    static SoundEventsContainer() => Resources.Register([".json"], ContentData.ReadRecord<SoundEventsContainer>);

    public List<SoundEventSetting> settingsList = [];

    Dictionary<string, SoundEventBase>? events;

    /// <summary>Events by id. If two share an id, the last one is used.</summary>
    Dictionary<string, SoundEventBase> Events =>
        events ??= settingsList.GroupBy(setting => setting.id).ToDictionary(same => same.Key, same => same.Last().soundEvent);

    /// <summary>Plays the event whose id is the first string among the parameters.</summary>
    public override SoundSource? Play(params object?[] parameters)
    {
        var id = parameters.Str() ?? "";
        if (Events.TryGetValue(id, out var found)) return found.Play(parameters);
        Log.Error($"{name} event '{id}' is not found!");
        return null;
    }
}

/// <summary>Component that plays the events of a container.</summary>
public class SoundEventsContainerMono : MonoBehaviourBase
{
    public SoundEventBase? container;

    public SoundSource? Play(params object?[] parameters) => container?.Play(parameters);
}
