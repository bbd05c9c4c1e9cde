namespace Vrex;

/// <summary>Makes list entries: for each type there is a template that bears its name.</summary>
public class ItemsFactory : Component, IItemsFactory
{
    static ItemsFactory? instance;

    public string pathToItems = "UI/Items";

    /// <summary>The factory in use: the one that came last.</summary>
    public static ItemsFactory? Instance => instance.AliveOrNull();

    public IUIItem? Create(UIItemType type, Transform? parent, params object?[] parameters) =>
        Create($"{pathToItems}/ItemType/{type}", parent, parameters);

    public T? Create<T>(UIItemType type, Transform? parent, params object?[] parameters) where T : class
    {
        var item = Create(type, parent, parameters);
        if (item is null or T) return item as T;
        Log.Error($"{Object.Name}: {type} is a {item.GetType().Name}, not a {typeof(T).Name}", this);
        item.DestroySelf();
        return null;
    }

    public IUIItem? Create(string path, Transform? parent, params object?[] parameters)
    {
        if (Resources.Load<Template>(path) is not { } template)
        {
            Log.Error($"{Object.Name}: Path '{path}' is not found", this);
            return null;
        }
        var item = template.Create(parent).Get<IUIItem>();
        if (item == null) Log.Error($"{Object.Name}: Type of 'IItems' in path '{path}' is not found", this);
        item?.Initialize(parameters);
        return item;
    }

    protected override void OnCreated()
    {
        Object.SurviveScenes();
        instance = this;
    }

    protected override void OnDestroyed()
    {
        if (instance == this) instance = null;
    }
}

/// <summary>Makes list entries from their templates; nothing where one is missing.</summary>
public interface IItemsFactory : IFactory
{
    IUIItem? Create(UIItemType type, Transform? parent, params object?[] parameters);
    T? Create<T>(UIItemType type, Transform? parent, params object?[] parameters) where T : class;
}

/// <summary>Marks what makes objects from templates.</summary>
public interface IFactory;

public static partial class ExtensionMethods
{
    /// <summary>Makes a list entry of this type; nothing without a template for it.</summary>
    public static IUIItem? Create(this UIItemType type, Transform? root, params object?[] parameters) => type.Create<IUIItem>(root, parameters);

    public static T? Create<T>(this UIItemType type, Transform? root, params object?[] parameters) where T : class
    {
        if (ItemsFactory.Instance is { } factory) return factory.Create<T>(type, root, parameters);
        Log.Error($"There is no factory that could make {type}");
        return null;
    }
}
