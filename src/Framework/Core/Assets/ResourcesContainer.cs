namespace Vrex;

/// <summary>
/// Base of classes that create objects from numbered templates in a folder. Registered as a service if it has its own
/// <see cref="Vrex.StaticType"/>. Otherwise it is a normal component of its scene.
/// </summary>
public abstract class ResourcesContainer : StaticBehaviour, IResourcesContainer
{
    /// <summary>Parent of the created objects. By default this object.</summary>
    public Transform? container;

    /// <summary>Folder of the templates.</summary>
    public string path = "effects/";

    Dictionary<int, IResource>? byId;

    public Transform Container => container ??= Transform;

    /// <summary>Numbered templates that can be created.</summary>
    public IReadOnlyList<IResource> Resources => GetResources();

    protected abstract IReadOnlyList<IResource> GetResources();

    /// <summary>
    /// Creates an object from the template with this number. Returns null if the number is unknown or the template is missing. A
    /// missing template is logged.
    /// </summary>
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

/// <summary>An object with a list of numbered resources.</summary>
public interface IResourcesContainer
{
    IReadOnlyList<IResource> Resources { get; }
}

/// <summary>A numbered resource, as written in content files.</summary>
public class Resource : IResource
{
    /// <summary>Path relative to the folder of the service that uses the resource.</summary>
    public string resource = "";
    public int ID { get; set; }

    public string Path => resource;
}

/// <summary>A numbered resource, such as a sound or an effect.</summary>
public interface IResource
{
    int ID { get; }

    /// <summary>Path relative to the folder of the service that uses the resource.</summary>
    string Path { get; }
}
