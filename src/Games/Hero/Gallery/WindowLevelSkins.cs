namespace Vrex.HERO;

/// <summary>The shop: all heroes in a strip, the player's own first, and a panel for the one who was tapped last.</summary>
public class WindowLevelSkins : WindowStrip
{
    public Transform skinsPlacer = null!, skinInformerPlacer = null!;

    readonly Dictionary<DataUnitHero, ItemLevelSkin> skins = [];
    ItemLevelSkinInfo? skinInformer;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.ItemClick && IsShown && parameters.Get<DataUnitHero>(0) is { } hero) UpdateInfo(hero);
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

    void UpdateInfo(DataUnitHero hero)
    {
        currentItem = Math.Max(0, Heroes.Items.IndexOf(hero));
        if (skinInformer != null) skinInformer.UpdateItem(hero);
        else skinInformer = UIItemType.ItemLevelSkinInfo.Create<ItemLevelSkinInfo>(skinInformerPlacer, hero);
    }
}
