namespace Vrex.FARM;

/// <summary>A kind of box. Opening one gives a part of a card at once; the screen only shows afterwards what it was.</summary>
public class DataLootBoxFarm : DataLootBox, IAvailabilityCheck
{
    /// <summary>What a part brings for which the card has no use.</summary>
    public const int GemsForDuplicate = 3;

    public DataLootBoxFarm(string id, IReference reference) : base(id, reference) { }
    public DataLootBoxFarm(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>A golden box holds only parts that are missing, as long as there are any.</summary>
    public bool IsGolden => Reference!.name.Contains("golden");

    DataLootBoxesFarm Boxes => (DataLootBoxesFarm)DataCollection!;

    /// <summary>Opens one without asking for its price: a common one out of the stock, any other as paid for.</summary>
    public override bool Buy(IPayer payer, bool ads, Action<bool>? callback)
    {
        if (ReferenceId == DataLootBoxesFarm.Common)
        {
            if (Boxes.Owned < 1) return false;
            Boxes.AddLootBoxes(-1);
        }
        Open();
        return true;
    }

    public string? UnavailableReason(IPayer payer) => Boxes.HasMissing(ReferenceId) ? null : "obstacle_cards";

    /// <summary>Whatever its kind, a box that is given goes into the stock of common ones.</summary>
    public override bool Reward(IPrice price, IPayer payer, long count)
    {
        Boxes.AddLootBoxes(count);
        return true;
    }

    internal void Open()
    {
        var farm = DataFarm.Current;
        var plant = Boxes.Draw(ReferenceId, except: IsGolden && Boxes.HasMissing(ReferenceId) ? Boxes.Complete : []);
        var card = farm.Plants.GetItem<DataPlant>(plant)!;
        var found = new FoundPart(card.GetRandomUpgradable(fromAll: !IsGolden, out var duplicate), duplicate, card.Level, card.UnlockState);
        if (duplicate) farm.Gems.Increment(GemsForDuplicate);
        else card.UpgradeAt(found.Part);
        MonoBehaviourBase.Profile?.SaveSoon();
        ExtensionsBase.Event(StaticType.UI, Message.OpenBox, card, this, found);
    }
}

/// <summary>What a box held, and how its card stood before: the third parameter of <see cref="Message.OpenBox"/>.</summary>
public sealed record FoundPart(int Part, bool Duplicate, int LevelBefore, long UnlockStateBefore);
