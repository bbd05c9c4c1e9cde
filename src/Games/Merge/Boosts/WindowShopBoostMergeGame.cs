namespace Vrex;

/// <summary>Shop for jumps in time. Each pays at once what the ships would earn in some hours.</summary>
public class WindowShopBoostMergeGame : Window
{
    public Transform warpElementsPlacer = null!;

    readonly List<ItemShopBoostMergeGames> cards = [];
    DataTimeWarps? dataWarps;

    /// <summary>Creates the cards on the first call and updates them later.</summary>
    public void UpdateWarps(DataTimeWarps? newWarps)
    {
        dataWarps = newWarps;
        if (dataWarps == null) return;
        if (cards.Count == 0) MakeCards(dataWarps);
        else cards.ForEach(card => card.UpdateItem());
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        PanelPlayer.Instance?.SetForShops();
        UpdateWarps(GetDatas<DataTimeWarps>(ReferenceType.TimeWarps));
        foreach (var source in Sources) source.OnChangedCollection += OnWarpsChanged;
    }

    protected override void Unsubscribe()
    {
        foreach (var source in Sources) source.OnChangedCollection -= OnWarpsChanged;
    }

    /// <summary>Everything on which the income of a jump depends. It changes while the window is open, for example when a boost ends.</summary>
    static IEnumerable<DataCollection> Sources =>
        new[] { ReferenceType.TimeWarps, ReferenceType.Slots, ReferenceType.TimeBonuses }.Select(GetDatas<DataCollection>).OfType<DataCollection>();

    void OnWarpsChanged() => UpdateWarps(dataWarps);

    void MakeCards(DataTimeWarps warps)
    {
        foreach (var warp in warps.Items)
            if (UIItemType.ItemShopBoost.Create<ItemShopBoostMergeGames>(warpElementsPlacer, warp, Payer) is { } card) cards.Add(card);
    }
}
