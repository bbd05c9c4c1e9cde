using Vrex;

namespace Framework.Tests.Model.Economy;

/// <summary>Profile with a merge board, permanent bonuses, and any data that a test adds.</summary>
public sealed class Player : ProfileBase
{
    readonly DataUnitsMerge units = new();
    readonly DataSlots slots = new();
    readonly DataPermanentBonuses bonuses = new();

    public DataCollection[] More { get; set; } = [];

    protected override Dictionary<string, DataCollection> GetCollections()
    {
        var collections = new Dictionary<string, DataCollection>(base.GetCollections()) { ["units"] = units, ["slots"] = slots, ["bonuses"] = bonuses };
        foreach (var collection in More) collections[KeyOf(collection.ReferenceType)] = collection;
        return collections;

        string KeyOf(ReferenceType type) => collections.FirstOrDefault(known => known.Value.ReferenceType == type).Key ?? $"{type}";
    }
}
