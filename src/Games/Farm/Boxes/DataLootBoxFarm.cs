namespace Vrex.FARM;

/// <summary>A type of loot box. Opening one gives a piece of a plant's card at once. The screen only shows afterwards what it was.</summary>
public class DataLootBoxFarm : DataLootBox, IAvailabilityCheck
{
    /// <summary>Gems given instead of a piece that the player can't use.</summary>
    public const int GemsForDuplicate = 3;

    public DataLootBoxFarm(string id, IReference reference) : base(id, reference) { }
    public DataLootBoxFarm(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Whether the box is golden. A golden box only holds missing pieces, as long as there are any.</summary>
    public bool IsGolden => Reference!.name.Contains("golden");

    DataLootBoxesFarm Boxes => (DataLootBoxesFarm)DataCollection!;

    /// <summary>Opens a box. A common box is taken from the player's stock. Other boxes must have been paid for before.</summary>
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

    public string? UnavailableReason(IPayer payer) => Boxes.HasMissing(ReferenceId) ? null : DataPlant.CardsComplete;

    /// <summary>Gives the player common boxes, whatever the type of this one.</summary>
    public override bool Reward(IPrice price, IPayer payer, long count)
    {
        Boxes.AddLootBoxes(count);
        return true;
    }

    /// <summary>Opens a box without payment and gives its piece to the player.</summary>
    internal void Open()
    {
        var farm = DataFarm.Current;
        var plant = IsGolden ? Boxes.DrawMissing(ReferenceId, except: []) : Boxes.Draw(ReferenceId, except: []);
        var card = farm.Plants.GetItem<DataPlant>(plant)!;
        var found = new FoundPart(card.GetRandomUpgradable(fromAll: !IsGolden, out var duplicate), duplicate, card.Level, card.UnlockState);
        if (duplicate) farm.Gems.Increment(GemsForDuplicate);
        else card.UpgradeAt(found.Part);
        MonoBehaviourBase.Profile?.SaveSoon();
        SendToUI(Message.OpenBox, card, this, found);
    }
}

/// <summary>Content of an opened box. Third parameter of <see cref="Message.OpenBox"/>.</summary>
/// <param name="Part">Index of the piece.</param>
/// <param name="Duplicate">Whether the player got gems, because the piece was of no use.</param>
/// <param name="LevelBefore">Level of the plant before.</param>
/// <param name="UnlockStateBefore">Pieces that the player had before, one bit for each.</param>
public sealed record FoundPart(int Part, bool Duplicate, int LevelBefore, long UnlockStateBefore);
