namespace Vrex;

/// <summary>Has a list of numbered resources.</summary>
public interface IResourcesContainer
{
    IReadOnlyList<IResource> Resources { get; }
}
