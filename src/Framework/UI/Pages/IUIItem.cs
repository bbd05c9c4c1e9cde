using ZuTools;

namespace Vrex;

/// <summary>An entry of a list, created from the template that is named after its type.</summary>
public interface IUIItem
{
    /// <summary>Fills the entry with what it shows. Called again without parameters to refresh it.</summary>
    void Initialize(params object?[] parameters);
    void DestroySelf();

    /// <summary>Kind of the item. Its template in the folder "UI/Items/ItemType" has the same name.</summary>
    UIItemType ItemType { get; }

    /// <summary>Number by which a list identifies the entry; -1 if it has none, as most entries do.</summary>
    int ID
    {
        get => -1;
        set { }
    }

    /// <summary>Moves the entry to this position in its list. Only needed for entries that no layout positions.</summary>
    void Move(int index) { }
}

/// <summary>A list entry that its window positions or measures.</summary>
public interface IUIItemRect : IUIItem
{
    Transform Rect => ((Component)this).Transform;
}

/// <summary>A list entry whose view is animated by its window.</summary>
public interface IUIItemView : IUIItem
{
    ZuView View { get; }
}
