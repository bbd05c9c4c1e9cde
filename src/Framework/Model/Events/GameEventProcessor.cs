namespace Vrex;

/// <summary>Checks whether one particular game event is running, for parts of the game that it changes.</summary>
public class GameEventProcessor
{
    /// <summary>Reference to the game event.</summary>
    public ReferenceGetter eventReference = new(ReferenceType.GameEvents, "events");

    /// <summary>Types of pick-ups that don't appear during the event.</summary>
    public string[] filterBonusTypes = [];

    public GameEventProcessor() { }

    public GameEventProcessor(string id) => eventReference.referenceId = id;

    public ReferenceGameEvent? Reference => eventReference.GetRef<ReferenceGameEvent>();

    /// <summary>Returns whether the event is running now.</summary>
    public bool Check() => Reference != null && eventReference.GetData<DataGameEvent>() is { IsActual: true };

    /// <summary>Returns a setting of the event, or 0 if the event does not have it. Null while the event is not running.</summary>
    public float? ValueOf(SettingName name) => Check() ? Reference!.settings.ValueOf(name) : null;

    /// <summary>Returns whether pick-ups of a type may appear during the event.</summary>
    public bool CheckBonusType(string type) => !filterBonusTypes.Contains(type);
}
