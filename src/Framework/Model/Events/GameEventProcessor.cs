namespace Vrex;

/// <summary>Ties a part of the game to a special day.</summary>
public class GameEventProcessor
{
    public ReferenceGetter eventReference = new(ReferenceType.GameEvents, "events");

    /// <summary>The kinds of pick-up that do not appear on that day.</summary>
    public string[] filterBonusTypes = [];

    public GameEventProcessor() { }

    public GameEventProcessor(string id) => eventReference.referenceId = id;

    public ReferenceGameEvent? Reference => eventReference.GetRef<ReferenceGameEvent>();

    /// <summary>Whether it is that day.</summary>
    public bool Check() => Reference != null && eventReference.GetData<DataGameEvent>() is { IsActual: true };

    /// <summary>A setting of the day while it lasts, and nothing on other days. One that the day lacks is 0.</summary>
    public float? ValueOf(SettingName name) => Check() ? Reference!.settings.ValueOf(name) : null;

    /// <summary>Whether the day allows that kind of pick-up.</summary>
    public bool CheckBonusType(string type) => !filterBonusTypes.Contains(type);
}
