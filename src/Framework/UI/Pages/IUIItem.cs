using ZuTools;

namespace Vrex;

/// <summary>An entry of a list, made from the template that bears the name of its type.</summary>
public interface IUIItem
{
    void Initialize(params object?[] parameters);
    void DestroySelf();
    UIItemType ItemType { get; }

    /// <summary>By which its list tells it from the others. Most entries have none, and stay at -1.</summary>
    int ID
    {
        get => -1;
        set { }
    }

    /// <summary>Goes to that place in its list. Only entries that no layout places need to do anything.</summary>
    void Move(int index) { }
}

/// <summary>An entry that its window places or measures.</summary>
public interface IUIItemRect : IUIItem
{
    Transform Rect => ((Component)this).Transform;
}

/// <summary>An entry whose view its window animates.</summary>
public interface IUIItemView : IUIItem
{
    ZuView View { get; }
}
