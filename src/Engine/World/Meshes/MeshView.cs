using System.Numerics;

namespace Engine;

/// <summary>Shows a mesh at its object's position. Views of the same mesh share draw calls.</summary>
public sealed class MeshView : WorldView<MeshView>
{
    long lastSeen = -1;

    public Mesh? Mesh { get; set; }
    public Material Material { get; set => field = value ?? Material.Default; } = Material.Default;
    public Shadow Shadow { get; set; } = Shadow.Cast;

    /// <summary>Object whose height the blob shadow keeps, for a model that jumps. If null, the view's own object.</summary>
    public Transform? Floor { get; set; }

    /// <summary>Phase of the limbs' swing in radians. A full turn is two steps.</summary>
    public float Phase { get; set; }

    /// <summary>How far the limbs swing: 0 for standing still, 1 for the full angle of the model.</summary>
    public float Swing { get; set; }

    /// <summary>Whether the mesh was within any camera's view in the last frame. It may have been hidden behind something.</summary>
    public bool IsSeen => IsOn && lastSeen == Camera.FrameCount;

    /// <summary>Adds all mesh views on the given layers to what a camera shows.</summary>
    internal static void ShowAll(LayerMask layers, SeenMeshes seenMeshes)
    {
        foreach (var view in All)
            if (view.Mesh != null && layers.Has(view.Object.Layer) && !view.Object.IsBeingDestroyedInScene) view.Show(view.Mesh, seenMeshes);
    }

    void Show(Mesh mesh, SeenMeshes seenMeshes)
    {
        var placed = Transform.ToWorld;
        if (!seenMeshes.Add(mesh, placed, Material, Shadow, new Vector2(Phase, Swing))) return;
        lastSeen = Camera.FrameCount;
        if (Shadow == Shadow.Blob) seenMeshes.AddBlob(mesh, placed, Floor?.Position.Y ?? placed.M42, Material.Color.A);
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
