namespace Vrex;

/// <summary>Loads the records of bonuses. Each is read when it is first asked for, and then kept.</summary>
public class PickUpStorage : StaticBehaviour, IPickUpStorage
{
    /// <summary>Records to be written, followed by the records that were read. <see cref="GetSettings"/> doesn't search this list.</summary>
    public List<PickUpSettings> settings = [];

    /// <summary>Whether to write the records in <see cref="settings"/> to the data folder at start. Off in a game that ships its records.</summary>
    public bool createSettings = true;

    readonly Dictionary<string, PickUpSettings?> known = [];

    public override StaticType StaticType => StaticType.PickUpStorage;

    public IPickUpSettings? GetSettings(string name)
    {
        if (known.TryGetValue(name, out var record)) return record;
        record = known[name] = ActionServices.JsonParcer?.GetData<PickUpSettings>(AssetBundleType.PickUps, name);
        if (record != null) settings.Add(record);
        return record;
    }

    protected override void OnFirstFrame()
    {
        if (!createSettings) return;
        foreach (var record in settings) ActionServices.JsonParcer?.SaveData(record, AssetBundleType.PickUps, record.Name);
    }
}

/// <summary>Record of all bonuses with one name: what they do, and to what.</summary>
public class PickUpSettings : IPickUpSettings
{
    public string Name { get; set; } = "";
    public ImpactType Type { get; set; } = ImpactType.Permanent;

    /// <summary>What the bonus changes: the unit or its weapon.</summary>
    public BuffInteractorType interactor;
    public Settings? Settings { get; set; }

    public BuffInteractorType InteractorType => interactor;
}

/// <summary>Returns the records of bonuses by name.</summary>
public interface IPickUpStorage : IStatic
{
    IPickUpSettings? GetSettings(string name);
}

/// <summary>What a bonus does, and to what.</summary>
public interface IPickUpSettings
{
    string Name { get; }
    ImpactType Type { get; }

    /// <summary>What the bonus changes: the unit or its weapon.</summary>
    BuffInteractorType InteractorType { get; }
    Settings? Settings { get; }
}
