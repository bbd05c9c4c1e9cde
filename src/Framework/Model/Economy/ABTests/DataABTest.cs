using System.Globalization;

namespace Vrex;

/// <summary>The variant of a test that this player has.</summary>
public class DataABTest : Data
{
    /// <summary>A new player gets a variant by chance. Everybody else waits for one from afar.</summary>
    public DataABTest(string id, IReference reference) : base(id, reference)
    {
        var date = (ReferenceCollection as ReferenceABTests)?.registrationDate.Data;
        Log.Info($"registrationDate.Data: {date?.AmountValue.ToString(CultureInfo.InvariantCulture) ?? "NULL"}");
        if (date?.AmountValue == 0) Pick();
    }

    public DataABTest(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Whether the variant is final.</summary>
    [Saved] public bool Applied { get; set; }

    /// <summary>The number of the variant, or its position where it was assigned from afar.</summary>
    [Saved] public long Item { get; set; }

    public override ReferenceABTest? Reference => base.Reference as ReferenceABTest;

    /// <summary>Draws a variant, without applying it.</summary>
    public ABTestItem? GetItem() => Reference?.items.PickByWeight(variant => variant.weight);

    /// <summary>Takes the position of a variant as an int, -1 for none.</summary>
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

/// <summary>The variants that this player has.</summary>
public class DataABTests : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Tests;
    public override Data Create(IReference record) => new DataABTest(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataABTest(dictionary);
}
