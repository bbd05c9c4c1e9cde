namespace Vrex;

/// <summary>Brings a copy of every template of one folder into the scene: the services at start, later the parts of the UI.</summary>
public class Instantiator : SenderBehaviour
{
    public string path = "UI/Battle";

    /// <summary>Whether the copies go below this object; else they stand at the top of the scene.</summary>
    public bool setParent = true;

    /// <summary>Passes over templates of which the scene holds an active object already.</summary>
    public bool check;
    public Method method = Method.Start;

    SceneObject?[] instantiated = [];

    /// <summary>The copies come on the new instantiator's first frame.</summary>
    public static Instantiator Create(SceneObject on, string path) => on.Add<Instantiator>(instantiator => instantiator.path = path);

    public virtual void Instantiate() => instantiated = [.. Resources.LoadAll<Template>(path).Select(Copy)];

    /// <summary>As <see cref="Instantiate"/>, and gives the T of each copy, with gaps where there is none.</summary>
    public virtual T?[] InstantiateAll<T>() where T : class
    {
        Instantiate();
        return [.. instantiated.Select(ComponentOf<T>)];
    }

    /// <summary>Removes the copies, and this component with them.</summary>
    public virtual void DestroyAll()
    {
        foreach (var copy in instantiated) copy.AliveOrNull()?.Destroy();
        instantiated = [];
        // One that goes before its first frame has nothing to bring any more.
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
