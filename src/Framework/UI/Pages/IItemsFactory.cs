namespace Vrex;

/// <summary>Makes list entries from their templates; nothing where one is missing.</summary>
public interface IItemsFactory : IFactory
{
    IUIItem? Create(UIItemType type, Transform? parent, params object?[] parameters);
    T? Create<T>(UIItemType type, Transform? parent, params object?[] parameters) where T : class;
}
