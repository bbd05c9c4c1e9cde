namespace Engine;

/// <summary>Shows a mesh at its object. However many show the same mesh, they are drawn in one go.</summary>
public sealed class MeshView : Component
{
    public Mesh? Mesh { get; set; }
    public Coat Coat { get; set => field = value ?? Coat.Plain; } = Coat.Plain;
    public Shadow Shadow { get; set; } = Shadow.Cast;

    /// <summary>Where the hinges are in their stride, in radians: a whole turn is two steps.</summary>
    public float Phase { get; set; }

    /// <summary>How far they swing: 0 stands still, 1 is what the model says.</summary>
    public float Swing { get; set; }
}

/// <summary>What lies under a mesh: nothing, a soft spot as for one of a crowd, or its true shadow.</summary>
public enum Shadow { None, Blob, Cast }
