namespace Vrex;

/// <summary>The yard: takes ships in payment for lasting upgrades.</summary>
public class WindowShopTycoonMergeGame : Window
{
    public Transform othersElementsPlacer = null!;

    readonly List<ItemShopTycoonMergeGames> cards = [];
    DataPermanentBonuses? dataPermanentBonuses;

    /// <summary>Makes the cards, or brings them up to date.</summary>
    public void UpdateBonuses()
    {
        if (dataPermanentBonuses == null) return;
        if (cards.Count == 0) MakeCards(dataPermanentBonuses);
        else cards.ForEach(card => card.UpdateItem());
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        dataPermanentBonuses = GetDatas<DataPermanentBonuses>(ReferenceType.PermatentBonuses);
        PanelPlayer.Instance?.SetForShops();
        UpdateBonuses();
        dataPermanentBonuses?.OnChangedCollection += UpdateBonuses;
    }

    protected override void Unsubscribe() => dataPermanentBonuses?.OnChangedCollection -= UpdateBonuses;

    void MakeCards(DataPermanentBonuses bonuses)
    {
        foreach (var record in GetRefs<ReferencePermanentBonuses>(ReferenceType.PermatentBonuses)?.ItemsSorted ?? [])
        {
            if (record is not ReferencePermanentBonus { place: BonusPlace.Boosts }) continue;
            var card = UIItemType.ItemShopTycoon.Create<ItemShopTycoonMergeGames>(othersElementsPlacer, bonuses.Dictionary[record.Id], Payer);
            if (card != null) cards.Add(card);
        }
    }
}
