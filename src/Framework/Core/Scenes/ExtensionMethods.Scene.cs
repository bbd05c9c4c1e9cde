namespace Vrex;

public static partial class ExtensionMethods
{
    /// <summary>Returns the name of the scene object that this belongs to, or "NULL" if it was destroyed. For log lines.</summary>
    public static string GetName<T>(this T? target) where T : class => target.AliveOrNull() switch
    {
        SceneObject thing => thing.Name,
        Component component => component.Object.Name,
        Transform transform => transform.Object.Name,
        _ => "NULL",
    };

    /// <summary>Subscribes the first component of type <typeparamref name="T"/> on this object or below it to the sender's messages.</summary>
    public static void AddSubscriberFromChildren<T>(this Component behaviour, ISender sender) where T : class, ISubscriber
    {
        if (behaviour.Object.GetBelow<T>() is { } subscriber) sender.AddSubscriber(subscriber);
    }

    /// <summary>Moves the object below another one, at this local position and rotation in degrees. Its scale becomes 1.</summary>
    public static void SetParent(this Transform transform, Transform? parent, Vector3 localPosition, Vector3 localEuler = default)
    {
        transform.SetParent(parent, stay: false);
        transform.LocalScale = Vector3.One;
        transform.LocalPosition = localPosition;
        transform.LocalAngles = localEuler;
    }

    /// <summary>Moves the object below another one, without offset or rotation. Its scale becomes 1.</summary>
    public static void SetParentEmpty(this Transform transform, Transform? parent) => transform.SetParent(parent, Vector3.Zero);

    /// <summary>Returns the first object with this name or path below the transform, or null. Direct children are checked before their descendants.</summary>
    public static Transform? FindRecursively(this Transform transform, string name) =>
        transform.Object.Find(name)?.Transform
        ?? transform.Children.Select(child => child.FindRecursively(name)).FirstOrDefault(found => found != null);

    /// <summary>Returns the objects with this name or path below the transform, at most one from each branch.</summary>
    public static List<Transform> FindRecursivelyArray(this Transform? transform, string name) =>
        transform == null ? []
        : transform.Object.Find(name) is { } found ? [found.Transform]
        : [.. transform.Children.SelectMany(child => child.FindRecursivelyArray(name))];

    /// <summary>Puts the object and everything below it on a layer.</summary>
    public static void SetLayer(this SceneObject? thing, int layer) => thing?.SetLayerBelow(layer);
}
