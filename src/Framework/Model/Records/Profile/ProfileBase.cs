namespace Vrex;

/// <summary>
/// Owns what the player has: reads it from its files at start, pays from it, and saves what has changed. Each game adds
/// its own collections in a subclass.
/// </summary>
public partial class ProfileBase : StaticBehaviour, IProfileCommon
{
    /// <summary>Keeps the time of the first start.</summary>
    public ReferenceGetter registrationDate = new();

    /// <summary>What <see cref="GetJSONValues"/> leaves out.</summary>
    public List<string> ignoreKeys = ["actions", "timeWarps", "roulettes", "features", "randomBonuses", "timeBonuses", "tops", "longs", "bools"];

    readonly DataResources resources = new();
    readonly DataStrings strings = new();
    readonly DataPurchases purchases = new();
    readonly DataBools bools = new();
    readonly DataLongs longs = new();
    Dictionary<ReferenceType, DataCollection>? byType;

    public override StaticType StaticType => StaticType.ProfileCommon;

    /// <summary>In the order in which they are loaded.</summary>
    public IReadOnlyCollection<DataCollection> Collections => ByType.Values;

    Dictionary<ReferenceType, DataCollection> ByType =>
        byType ??= GetCollections().Values.ToDictionary(collection => collection.ReferenceType);

    public T? GetDatas<T>(ReferenceType type) where T : DataCollection => ByType.GetValueOrDefault(type) as T;

    public long GetDependence(ReferenceType dependenceReferenceType, string dependenceReferenceId) =>
        GetDatas<DataCollection>(dependenceReferenceType)?.GetItem<Data>(dependenceReferenceId)?.PriceDependenceValue ?? 0;

    /// <summary>Everything in one document.</summary>
    public virtual Dictionary<string, object?> Serialize() =>
        GetCollections().ToDictionary(section => section.Key, object? (section) => section.Value.Serialize());

    public virtual void Deserealize(Dictionary<string, object?>? dictionary)
    {
        foreach (var (key, collection) in GetCollections()) collection.Load(key, dictionary);
    }

    public string GetJSON() => JsonHelper.ToJSON(Serialize());

    public Dictionary<string, string> GetJSONValues() => GetCollections()
        .Where(section => !ignoreKeys.Contains(section.Key))
        .ToDictionary(section => section.Key, section => JsonHelper.ToJSON(section.Value.Serialize()));

    /// <summary>
    /// The collections by their keys in the one document, in the order in which they are loaded. A game adds its own to
    /// these, or puts one in the place of a common one.
    /// </summary>
    protected virtual Dictionary<string, DataCollection> GetCollections() => new()
    {
        ["resources"] = resources,
        ["strings"] = strings,
        ["purchases"] = purchases,
        ["bools"] = bools,
        ["longs"] = longs,
    };
}
