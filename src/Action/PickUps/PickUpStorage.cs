namespace Vrex;

/// <summary>Knows the records of the bonuses. Each is read from the object store once, when it is first asked for.</summary>
public class PickUpStorage : StaticBehaviour, IPickUpStorage
{
    /// <summary>Those to be written, and behind them those that were read. Questions are never answered from here.</summary>
    public List<PickUpSettings> settings = [];

    /// <summary>Writes the listed records into the data folder. A game that ships its records keeps this off.</summary>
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

/// <summary>What the bonuses of one name do.</summary>
public class PickUpSettings : IPickUpSettings
{
    public string Name { get; set; } = "";
    public ImpactType Type { get; set; } = ImpactType.Permanent;
    public BuffInteractorType interactor;
    public Settings? Settings { get; set; }

    public BuffInteractorType InteractorType => interactor;
}

/// <summary>Hands out the records of bonuses by name.</summary>
public interface IPickUpStorage : IStatic
{
    IPickUpSettings? GetSettings(string name);
}

/// <summary>What a bonus does, and to whom.</summary>
public interface IPickUpSettings
{
    string Name { get; }
    ImpactType Type { get; }
    BuffInteractorType InteractorType { get; }
    Settings? Settings { get; }
}
