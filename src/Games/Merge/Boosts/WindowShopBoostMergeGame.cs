namespace Vrex;

/// <summary>Sells jumps in time, which pay at once what the ships would earn in some hours.</summary>
public class WindowShopBoostMergeGame : Window
{
    public Transform warpElementsPlacer = null!;

    readonly Dictionary<Data, ItemShopBoostMergeGames> warpItems = [];
    DataTimeWarps? dataWarps;

    /// <summary>Makes the cards, or brings them up to date.</summary>
    public void UpdateWarps(DataTimeWarps? newWarps)
    {
        dataWarps = newWarps;
        if (dataWarps == null) return;
        if (warpItems.Count > 0)
            foreach (var item in warpItems.Values) item.UpdateItem();
        else
            foreach (var warp in dataWarps.Items)
                if (UIItemType.ItemShopBoost.Create<ItemShopBoostMergeGames>(warpElementsPlacer, warp, Payer) is { } made) warpItems[warp] = made;
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        PanelPlayer.Instance?.SetForShops();
        UpdateWarps(GetDatas<DataTimeWarps>(ReferenceType.TimeWarps));
        dataWarps?.OnChangedCollection += OnWarpsChanged;
    }

    void OnWarpsChanged() => UpdateWarps(dataWarps);

    protected override void Forget()
    {
        dataWarps?.OnChangedCollection -= OnWarpsChanged;
    }
}
