namespace Vrex.UI.TRAFFIC;

/// <summary>Gives its object another place and size in a wide window.</summary>
public class Sideways : Component
{
    /// <summary>A window is wide from this ratio of its sides on.</summary>
    const float Wide = 1.5f;

    /// <summary>Added to its upright place.</summary>
    public Vector3 shift;
    public float scale = 1;

    Vector3 upright;
    bool? wasWide;

    protected override void OnCreated() => upright = Transform.Offset3;
    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        var isWide = Display.Size.X >= Display.Size.Y * Wide;
        if (isWide == wasWide) return;
        wasWide = isWide;
        (Transform.Offset3, Transform.LocalScale) = isWide ? (upright + shift, new(scale)) : (upright, Vector3.One);
    }
}
