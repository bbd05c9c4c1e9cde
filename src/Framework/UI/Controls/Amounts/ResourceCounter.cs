namespace Vrex;

/// <summary>Puts a counter on its object, for the windows in which something is paid or gained.</summary>
public class ResourceCounter : Component
{
    public ReferenceGetter resource = new(ReferenceType.Resources, "resources.gold");

    protected override void OnFirstFrame() => UIItemType.ItemResource.Create(Transform, resource.Data);
}
