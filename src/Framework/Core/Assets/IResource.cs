namespace Vrex;

/// <summary>A numbered resource of a service that instantiates such: a sound, an effect.</summary>
public interface IResource
{
    int ID { get; }

    /// <summary>Within the folder of the service.</summary>
    string Path { get; }
}
