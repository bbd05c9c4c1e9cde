namespace Vrex;

/// <summary>A window with a list of everything of one kind. Subclasses say when it is drawn.</summary>
public class WindowCollection : Window
{
    public Transform? itemsParent;
    public ReferenceType referenceType;

    /// <summary>Whether the list shows what the player has, or what there is.</summary>
    public CollectionType collectionType = CollectionType.Datas;
    public UIItemType itemType = UIItemType.None;

    protected List<IUIItem>? items;

    /// <summary>The first time it makes the entries, later it brings them up to date.</summary>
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

/// <summary>Where a window takes the items of its list from.</summary>
public enum CollectionType { None = 0, Datas = 1, Refs = 2 }
