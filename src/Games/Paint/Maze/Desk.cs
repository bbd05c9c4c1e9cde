namespace Vrex;

/// <summary>The painter's desk under a maze. Its things grow with the camera's distance, so that they lie round a tray of any size.</summary>
public class Desk : Component
{
    public FieldSplat field = null!;
    public Transform things = null!;

    /// <summary>The things that hold the level's paint.</summary>
    public MeshView[] wet = [];

    /// <summary>The width of the tray for which the things are laid out.</summary>
    public float usualSpan = 9;

    /// <summary>The point at which the camera looks, and its place for each cell of the tray's width.</summary>
    public Vector3 aim, cameraStep;

    /// <summary>The camera keeps this much further off, in cells.</summary>
    public float margin;

    protected override void OnCreated()
    {
        var span = field.maze!.ViewWidth;
        things.LocalScale = new(span / usualSpan);
        field.CameraPosition?.LocalPosition = aim + cameraStep * (span + margin);
        foreach (var thing in wet) thing.Material = field.KeyMaterial.material;
    }
}
