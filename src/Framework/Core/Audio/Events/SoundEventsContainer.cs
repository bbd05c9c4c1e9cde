namespace Vrex;

/// <summary>Events by their ids, in a content file of their own. Everyone who plays them shares their state.</summary>
public class SoundEventsContainer : SoundEventBase
{
    static SoundEventsContainer() => Resources.Register([".json"], ContentData.ReadRecord<SoundEventsContainer>);

    public List<SoundEventSetting> settingsList = [];

    Dictionary<string, SoundEventBase>? events;

    /// <summary>Of two events with the same id the later one counts.</summary>
    Dictionary<string, SoundEventBase> Events =>
        events ??= settingsList.GroupBy(setting => setting.id).ToDictionary(same => same.Key, same => same.Last().soundEvent);

    /// <summary>The first text of the parameters says which event.</summary>
    public override SoundSource? Play(params object?[] parameters)
    {
        var id = parameters.Str() ?? "";
        if (Events.TryGetValue(id, out var found)) return found.Play(parameters);
        Log.Error($"{name} event '{id}' is not found!");
        return null;
    }
}

/// <summary>Lets an object play the events of a container.</summary>
public class SoundEventsContainerMono : MonoBehaviourBase
{
    public SoundEventBase? container;

    public SoundSource? Play(params object?[] parameters) => container?.Play(parameters);
}
