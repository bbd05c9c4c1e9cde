namespace Vrex.HERO;

/// <summary>Window in which the player selects a hero or buys a random one.</summary>
public class WindowInventoryHero : WindowWithOrientation
{
    /// <summary>Contents of the window in upright and in wide shape.</summary>
    public SceneObject vElements = null!, hElements = null!;

    protected override (SceneObject Upright, SceneObject Wide) Layouts => (vElements, hElements);
}

/// <summary>The list of heroes next to a large view of the last one tapped.</summary>
public class LayoutInventory : UIBase, ISubscriber
{
    public ItemUnitInfo unitInfo = null!;
    public ItemUnitListInfo unitListInfo = null!;

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ItemClick && parameters.Get<DataUnitHero>(0) is { } hero) unitInfo.UpdateItem(hero);
        // The popup for a new hero only covers the list, which must still show him afterwards.
        if (message == Message.SetPage && parameters.Get<Page>(0) is not (Page.Inventory or Page.Congratulation)) unitListInfo.ForgetGroup();
    }

    protected override void OnFirstFrame()
    {
        unitListInfo.Initialize();
        unitInfo.UpdateItem(Heroes.Current);
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
    }
}

public class LayoutPortraitInventory : LayoutInventory;

public class LayoutLandscapeInventory : LayoutInventory;
