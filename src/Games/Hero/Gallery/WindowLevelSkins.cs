namespace Vrex.HERO;

/// <summary>Shop with all heroes in a row, owned ones first, and a panel for the last one tapped.</summary>
public class WindowLevelSkins : WindowCarousel
{
    public Transform skinsPlacer = null!, skinInformerPlacer = null!;
    public LayoutItem? skinsPlaceLayoutElement;

    readonly Dictionary<DataUnitHero, ItemLevelSkin> skins = [];
    ItemLevelSkinInfo? skinInformer;
    DataUnitHero? dataToPurchase;

    protected override LayoutItem? PlaceLayoutElement => skinsPlaceLayoutElement;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message != Message.ItemClick || !IsShown || parameters.Get<DataUnitHero>(0) is not { } hero) return;
        SetupCurrentPurchase(hero);
        UpdateInfo();
    }

    public void SetupCurrentPurchase(DataUnitHero? unit)
    {
        dataToPurchase = unit;
        if (unit != null) currentItem = Math.Max(0, Heroes.Items.IndexOf(unit));
    }

    public void UpdateInfo()
    {
        if (dataToPurchase == null) return;
        if (skinInformer != null) skinInformer.UpdateItem(dataToPurchase);
        else skinInformer = UIItemType.ItemLevelSkinInfo.Create<ItemLevelSkinInfo>(skinInformerPlacer, dataToPurchase);
    }

    public void UpdateItemsOrders()
    {
        Heroes.SortByAvailability();
        foreach (var hero in Heroes.All)
        {
            if (!skins.ContainsKey(hero)) skins[hero] = UIItemType.ItemLevelSkin.Create<ItemLevelSkin>(skinsPlacer, hero)!;
            skins[hero].Transform.SiblingIndex = int.MaxValue;
        }
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        UpdateItemsOrders();
        dragger.ItemCount = skins.Count;
        if (Heroes.Current is { } chosen) ScrollTo(Heroes.Items.IndexOf(chosen));
    }

    protected override void Select(int place) => skins[(DataUnitHero)Heroes.Items[place]].Select();
}
