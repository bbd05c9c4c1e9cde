namespace Vrex;

/// <summary>Creates an object from every template in a folder. Used for the services at the start and for the parts of the UI.</summary>
public class Instantiator : SenderBehaviour
{
    /// <summary>Folder of the templates, relative to the content folder.</summary>
    public string path = "UI/Battle";

    /// <summary>Whether the new objects are placed below this one. Otherwise they are at the top level of the scene.</summary>
    public bool setParent = true;

    /// <summary>Whether a template is skipped if the scene already has an active object with its name.</summary>
    public bool check;

    /// <summary>When the objects are created. With None, only <see cref="Instantiate"/> creates them.</summary>
    public Method method = Method.Start;

    /// <summary>Objects created by the last call. Null where a template was skipped.</summary>
    SceneObject?[] instantiated = [];

    /// <summary>Adds an instantiator to an object. It creates its objects on its first frame.</summary>
    public static Instantiator Create(SceneObject on, string path) => on.Add<Instantiator>(instantiator => instantiator.path = path);

    /// <summary>Creates an object from every template in the folder.</summary>
    public virtual void Instantiate() => instantiated = [.. Resources.LoadAll<Template>(path).Select(Copy)];

    /// <summary>
    /// Creates an object from every template in the folder. Returns the <typeparamref name="T"/> component of each, null where
    /// there is none.
    /// </summary>
    public virtual T?[] InstantiateAll<T>() where T : class
    {
        Instantiate();
        return [.. instantiated.Select(ComponentOf<T>)];
    }

    /// <summary>Destroys the created objects and this component.</summary>
    public virtual void DestroyAll()
    {
        foreach (var copy in instantiated) copy.AliveOrNull()?.Destroy();
        instantiated = [];
        // If destroyed before its first frame, it must not create anything any more.
        method = Method.None;
        Resources.ReleaseUnused();
        Destroy();
    }

    protected override void OnCreated()
    {
        if (method == Method.Awake) Instantiate();
    }

    protected override void OnFirstFrame()
    {
        if (method == Method.Start) Instantiate();
    }

    SceneObject? Copy(Template template) =>
        check && Scene.Find(template.Name) != null ? null : template.Create(setParent ? Transform : null);

    static T? ComponentOf<T>(SceneObject? copy) where T : class
    {
        var component = copy?.Get<T>();
        if (copy != null && component == null) Log.Info($"Instantiated object '{copy.Name}' has not component '{typeof(T).Name}'", copy);
        return component;
    }
}
