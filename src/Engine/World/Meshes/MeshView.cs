using System.Numerics;

namespace Engine;

/// <summary>Shows a mesh at its object's position. Views of the same mesh share draw calls.</summary>
public sealed class MeshView : WorldView<MeshView>
{
    /// <summary>How quickly a mesh becomes transparent and opaque again when it gives way, as a rate per second.</summary>
    const float FadeRate = 8;

    /// <summary>Seconds for which a mesh still gives way when it hides nothing any more. Otherwise a flag or a handle would flicker while the camera passes it.</summary>
    const float Linger = 0.4f;

    /// <summary>Opacity from which on nobody notices it.</summary>
    const float Opaque = 0.99f;

    long lastSeen = -1;

    /// <summary>Factor on the opacity, below 1 while the mesh gives way.</summary>
    float presence = 1;

    /// <summary>Time at which the mesh last hid what a camera keeps in sight, as <see cref="Clock.Time"/> counts it.</summary>
    double hidAt = double.NegativeInfinity;

    public Mesh? Mesh { get; set; }
    public Material Material { get; set => field = value ?? Material.Default; } = Material.Default;
    public Shadow Shadow { get; set; } = Shadow.Cast;

    /// <summary>Object whose height the blob shadow keeps, for a model that jumps. If null, the view's own object.</summary>
    public Transform? Floor { get; set; }

    /// <summary>Phase of the limbs' swing in radians. A full turn is two steps.</summary>
    public float Phase { get; set; }

    /// <summary>How far the limbs swing: 0 for standing still, 1 for the full angle of the model.</summary>
    public float Swing { get; set; }

    /// <summary>Whether the mesh was large enough for its details when a camera last showed it. With a graphics card, small meshes are drawn with them, too.</summary>
    internal bool HasDetails { get; set; }

    /// <summary>Whether the mesh is transparent because it hides, or has just hidden, what a camera keeps in sight.</summary>
    public bool IsGivingWay => presence < 1;

    /// <summary>Whether the mesh was within any camera's view in the last frame. It may have been hidden behind something.</summary>
    public bool IsSeen => IsOn && lastSeen == Camera.FrameCount;

    /// <summary>
    /// Makes the mesh transparent for a moment, as if it hid what a camera keeps in sight (<see cref="Camera.LineOfSight"/>), whatever
    /// its material. Call it in every frame.
    /// </summary>
    public void GiveWay() => (hidAt, presence) = (Clock.Time, Math.Min(presence, Opaque));

    /// <summary>Adds all mesh views on the given layers to what a camera shows.</summary>
    internal static void ShowAll(LayerMask layers, SeenMeshes seenMeshes)
    {
        foreach (var view in All)
            if (view.Mesh != null && layers.Has(view.Object.Layer) && !view.Object.IsBeingDestroyedInScene) view.Show(view.Mesh, seenMeshes);
    }

    void Show(Mesh mesh, SeenMeshes seenMeshes)
    {
        var placed = Transform.ToWorld;
        if (Material.GivesWay || IsGivingWay) presence = Fade(mesh, placed, seenMeshes);
        if (!seenMeshes.Add(this, mesh, placed, presence)) return;
        lastSeen = Camera.FrameCount;
        if (Shadow == Shadow.Blob) seenMeshes.AddBlob(mesh, placed, Floor?.Position.Y ?? placed.M42, Material.Color.A);
    }

    /// <summary>Returns the next <see cref="presence"/> of a mesh that gives way. It follows its parent's mesh, or a roof would float over a transparent tower.</summary>
    float Fade(Mesh mesh, in Matrix4x4 placed, SeenMeshes seenMeshes)
    {
        if (Material.GivesWay && seenMeshes.LineOfSight?.IsBlockedBy(mesh, placed, seenMeshes.Eye) == true) hidAt = Clock.Time;
        if (Transform.Parent?.Object.Get<MeshView>() is { } support) hidAt = Math.Max(hidAt, support.hidAt);
        var wanted = seenMeshes.LineOfSight is { } line && Clock.Time - hidAt < Linger ? line.Opacity : 1;
        var next = float.Lerp(presence, wanted, Clock.SmoothingFactor(FadeRate));
        return wanted < 1 || next < Opaque ? next : 1;
    }
}

/// <summary>Kind of shadow that a mesh throws.</summary>
public enum Shadow
{
    None,

    /// <summary>A soft dark spot on the ground, for crowds and other moving things. With a graphics card the mesh casts a real shadow, too.</summary>
    Blob,

    Cast,
}
