namespace Vrex;

/// <summary>
/// Makes objects from numbered templates in a folder of its own. One that names a <see cref="Vrex.StaticType"/> is a
/// service; any other belongs to its scene.
/// </summary>
public abstract class ResourcesContainer : StaticBehaviour, IResourcesContainer
{
    /// <summary>What is made hangs below it: this object, if nothing is said.</summary>
    public Transform? container;
    public string path = "effects/";

    Dictionary<int, IResource>? byId;

    public Transform Container => container ??= Transform;
    public IReadOnlyList<IResource> Resources => GetResources();

    protected abstract IReadOnlyList<IResource> GetResources();

    /// <summary>Nothing for an unknown number; a missing template is logged.</summary>
    public SceneObject? InstantiateResource(int id, Vector3 position = default, Quaternion? rotation = null)
    {
        byId ??= Resources.ToDictionary(resource => resource.ID);
        if (!byId.TryGetValue(id, out var resource)) return null;
        if (Engine.Resources.Load<Template>(path + resource.Path) is not { } template)
        {
            Log.Error($"Loading error: '{path}{resource.Path}'");
            return null;
        }
        var made = template.Create(Container);
        made.Transform.Position = position;
        if (rotation is { } turned) made.Transform.Rotation = turned;
        return made;
    }

    protected override void OnCreated()
    {
        if (StaticType != StaticType.StaticPattern) base.OnCreated();
    }
}

/// <summary>Has a list of numbered resources.</summary>
public interface IResourcesContainer
{
    IReadOnlyList<IResource> Resources { get; }
}

/// <summary>A numbered resource as content files write it.</summary>
public class Resource : IResource
{
    /// <summary>Within the folder of the service.</summary>
    public string resource = "";
    public int ID { get; set; }

    public string Path => resource;
}

/// <summary>A numbered resource of a service that instantiates such: a sound, an effect.</summary>
public interface IResource
{
    int ID { get; }

    /// <summary>Within the folder of the service.</summary>
    string Path { get; }
}
