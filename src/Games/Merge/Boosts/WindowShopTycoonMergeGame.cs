namespace Vrex;

/// <summary>Shop for lasting upgrades that are paid for with ships.</summary>
public class WindowShopTycoonMergeGame : Window
{
    public Transform othersElementsPlacer = null!;

    readonly List<ItemShopTycoonMergeGames> cards = [];
    DataPermanentBonuses? dataPermanentBonuses;

    /// <summary>Creates the cards on the first call and updates them later.</summary>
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
