namespace Vrex;

/// <summary>The painter's desk below the maze. Its objects and the camera's distance are scaled with the tray's size.</summary>
public class Desk : Component
{
    public FieldSplat field = null!;

    /// <summary>Parent of the objects on the desk.</summary>
    public Transform things = null!;

    /// <summary>Objects that show the colour of the level's paint.</summary>
    public MeshView[] wet = [];

    /// <summary>Width of the tray, in cells, for which the objects are arranged.</summary>
    public float usualSpan = 9;

    /// <summary>Point that the camera looks at, and the camera's offset from that point for each cell of the tray's width.</summary>
    public Vector3 aim, cameraStep;

    /// <summary>Number of cells added to the tray's width to move the camera further away.</summary>
    public float margin;

    protected override void OnCreated()
    {
        var span = field.maze!.ViewWidth;
        things.LocalScale = new(span / usualSpan);
        field.CameraPosition?.LocalPosition = aim + cameraStep * (span + margin);
        foreach (var thing in wet) thing.Material = field.KeyMaterial.material;
    }
}
