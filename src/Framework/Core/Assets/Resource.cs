namespace Vrex;

/// <summary>A numbered resource as content files write it.</summary>
public class Resource : IResource
{
    /// <summary>Within the folder of the service.</summary>
    public string resource = "";
    public int id;

    public int ID => id;
    public string Path => resource;
}
