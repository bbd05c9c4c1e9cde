using System.Globalization;

namespace Vrex;

/// <summary>A/B test variant that was assigned to this player.</summary>
public class DataABTest : Data
{
    /// <summary>Assigns a random variant to a new player. Players from before the test only get one from the remote settings.</summary>
    public DataABTest(string id, IReference reference) : base(id, reference)
    {
        var date = (ReferenceCollection as ReferenceABTests)?.registrationDate.Data;
        Log.Info($"registrationDate.Data: {date?.AmountValue.ToString(CultureInfo.InvariantCulture) ?? "NULL"}");
        if (date?.AmountValue == 0) Pick();
    }

    public DataABTest(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Whether the variant is final. If not, remote settings can still replace it.</summary>
    [Saved] public bool Applied { get; set; }

    /// <summary>Id of the variant. If remote settings assigned it, its index in the list instead.</summary>
    [Saved] public long Item { get; set; }

    public override ReferenceABTest? Reference => base.Reference as ReferenceABTest;

    /// <summary>Picks a random variant by weight, without applying it.</summary>
    public ABTestItem? GetItem() => Reference?.items.PickByWeight(variant => variant.weight);

    /// <summary>Applies the variant with the given index, unless one is already final.</summary>
    /// <param name="parameters">Index of the variant as an int; -1 for none.</param>
    public override void Set(params object?[] parameters)
    {
        var position = parameters.OfType<int>().FirstOrDefault(-1);
        if (!Applied && Reference?.items.ElementAtOrDefault(position) is { } variant)
        {
            Apply(variant, position);
            Applied = true;
        }
        Send();
    }

    void Pick()
    {
        if (Reference is not { } test || GetItem() is not { } variant) return;
        Apply(variant, variant.id);
        Applied = test.enabled;
        Log.Info($"Set test: {ReferenceId} as {Item}!".Color("magenta"));
        MonoBehaviourBase.Analytics?.SendEvent("ab_test", new() { ["id"] = ReferenceId, ["value"] = Item });
    }

    void Apply(ABTestItem variant, long item)
    {
        Item = item;
        Reference?.dataValue.Data?.Set(variant.value);
    }
}

/// <summary>A/B test variants that were assigned to this player.</summary>
public class DataABTests : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Tests;
    public override Data Create(IReference record) => new DataABTest(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataABTest(dictionary);
}
