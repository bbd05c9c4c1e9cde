namespace Vrex;

public static partial class ExtensionMethods
{
    /// <summary>The name of the scene object behind it, for log lines about things that may have gone.</summary>
    public static string GetName<T>(this T? target) where T : class => target.AliveOrNull() switch
    {
        SceneObject thing => thing.Name,
        Component component => component.Object.Name,
        Transform transform => transform.Object.Name,
        _ => "NULL",
    };

    /// <summary>Lets the first T on this object or below it hear the sender.</summary>
    public static void AddSubscriberFromChildren<T>(this Component behaviour, ISender sender) where T : class, ISubscriber
    {
        if (behaviour.Object.GetBelow<T>() is { } subscriber) sender.AddSubscriber(subscriber);
    }

    /// <summary>Hangs the object below another at this place, in its natural size.</summary>
    public static void SetParent(this Transform transform, Transform? parent, Vector3 localPosition, Vector3 localEuler = default)
    {
        transform.SetParent(parent, stay: false);
        transform.LocalScale = Vector3.One;
        transform.LocalPosition = localPosition;
        transform.LocalAngles = localEuler;
    }

    public static void SetParentEmpty(this Transform transform, Transform? parent) => transform.SetParent(parent, Vector3.Zero);

    /// <summary>The first object of that name or path, where own children come before those further down.</summary>
    public static Transform? FindRecursively(this Transform transform, string name) =>
        transform.Object.Find(name)?.Transform
        ?? transform.Children.Select(child => child.FindRecursively(name)).FirstOrDefault(found => found != null);

    /// <summary>The first of that name in each branch.</summary>
    public static List<Transform> FindRecursivelyArray(this Transform? transform, string name) =>
        transform == null ? []
        : transform.Object.Find(name) is { } found ? [found.Transform]
        : [.. transform.Children.SelectMany(child => child.FindRecursivelyArray(name))];

    public static void SetLayer(this SceneObject? thing, int layer) => thing?.SetLayerBelow(layer);
}
