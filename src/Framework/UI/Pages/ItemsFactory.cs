namespace Vrex;

/// <summary>Creates list entries from templates. Each entry type has a template of the same name.</summary>
public class ItemsFactory : Component, IItemsFactory
{
    static ItemsFactory? instance;

    public string pathToItems = "UI/Items";

    /// <summary>The factory in use, which is the one created last; null if there is none.</summary>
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

/// <summary>Creates list entries from templates. Returns null if the template is missing.</summary>
public interface IItemsFactory : IFactory
{
    IUIItem? Create(UIItemType type, Transform? parent, params object?[] parameters);
    T? Create<T>(UIItemType type, Transform? parent, params object?[] parameters) where T : class;
}

/// <summary>Marks classes that create objects from templates.</summary>
public interface IFactory;

public static partial class ExtensionMethods
{
    /// <summary>Creates a list entry of this type, or returns null if there is no template for the type.</summary>
    public static IUIItem? Create(this UIItemType type, Transform? root, params object?[] parameters) => type.Create<IUIItem>(root, parameters);

    /// <summary>Creates a list entry of this type, or returns null if its template is missing or of another class.</summary>
    public static T? Create<T>(this UIItemType type, Transform? root, params object?[] parameters) where T : class
    {
        if (ItemsFactory.Instance is { } factory) return factory.Create<T>(type, root, parameters);
        Log.Error($"There is no factory that could make {type}");
        return null;
    }
}
