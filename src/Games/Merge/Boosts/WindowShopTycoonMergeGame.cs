namespace Vrex;

/// <summary>The yard: takes ships in payment for lasting upgrades.</summary>
public class WindowShopTycoonMergeGame : Window
{
    public Transform othersElementsPlacer = null!;

    readonly Dictionary<Data, ItemShopTycoonMergeGames> bonusItems = [];
    DataPermanentBonuses? dataPermanentBonuses;

    /// <summary>Makes the cards, or brings them up to date.</summary>
    public void UpdateBonuses()
    {
        if (dataPermanentBonuses == null) return;
        if (bonusItems.Count > 0)
            foreach (var item in bonusItems.Values) item.UpdateItem();
        else
            foreach (var record in GetRefs<ReferencePermanentBonuses>(ReferenceType.PermatentBonuses)?.ItemsSorted ?? [])
                if (record is ReferencePermanentBonus { place: BonusPlace.Boosts }) Add(dataPermanentBonuses.Dictionary[record.Id]);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        dataPermanentBonuses = GetDatas<DataPermanentBonuses>(ReferenceType.PermatentBonuses);
        PanelPlayer.Instance?.SetForShops();
        UpdateBonuses();
        dataPermanentBonuses?.OnChangedCollection += UpdateBonuses;
    }

    void Add(Data bonus)
    {
        if (UIItemType.ItemShopTycoon.Create<ItemShopTycoonMergeGames>(othersElementsPlacer, bonus, Payer) is { } made) bonusItems[bonus] = made;
    }

    protected override void Forget()
    {
        dataPermanentBonuses?.OnChangedCollection -= UpdateBonuses;
    }
}
