namespace Vrex;

/// <summary>Adds a counter for a resource below its object, for windows in which something is paid or gained.</summary>
public class ResourceCounter : Component
{
    public ReferenceGetter resource = new(ReferenceType.Resources, "resources.gold");

    protected override void OnFirstFrame() => UIItemType.ItemResource.Create(Transform, resource.Data);
}
