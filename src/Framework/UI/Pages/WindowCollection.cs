namespace Vrex;

/// <summary>A window that lists all items of one kind. Subclasses call <see cref="UpdateAll"/> to draw the list.</summary>
public class WindowCollection : Window
{
    public Transform? itemsParent;

    /// <summary>Kind of items that are listed.</summary>
    public ReferenceType referenceType;

    /// <summary>Whether the list shows the player's own items or all records of the game.</summary>
    public CollectionType collectionType = CollectionType.Datas;
    public UIItemType itemType = UIItemType.None;

    protected List<IUIItem>? items;

    /// <summary>Creates the list entries on the first call and refreshes them on later ones.</summary>
    public virtual void UpdateAll()
    {
        if (items == null) Draw();
        else
            foreach (var item in items) item.Initialize();
    }

    protected override Transform? GetItemsParent(int index) => itemsParent;

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        if (Fault is { } fault) Log.Error(fault, this);
    }

    string? Fault =>
        itemsParent == null ? "Items Parent is NULL"
        : referenceType == ReferenceType.None ? "referenceType == ReferenceType.None"
        : collectionType == CollectionType.None ? "collectionType == CollectionType.None"
        : itemType == UIItemType.None ? "itemType == UIItemType.None"
        : null;

    void Draw()
    {
        if (collectionType == CollectionType.Refs && GetRefs<ReferenceCollection>(referenceType) is { } records)
        {
            Log.Info("DRAW REFS");
            items = DrawItems<IUIItem>(itemsParent, records, itemType);
        }
        if (collectionType == CollectionType.Datas && GetDatas<DataCollection>(referenceType) is { } datas)
        {
            Log.Info("DRAW DATAS");
            items = DrawItems<IUIItem>(itemsParent, datas, itemType);
        }
    }
}

/// <summary>Source of a window's list: the player's data or the game's records.</summary>
public enum CollectionType { None = 0, Datas = 1, Refs = 2 }
