namespace Vrex;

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
