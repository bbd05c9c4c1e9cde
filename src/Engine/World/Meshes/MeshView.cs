using System.Numerics;

namespace Engine;

/// <summary>Shows a mesh at its object. However many show the same mesh, they are drawn in one go.</summary>
public sealed class MeshView : Component
{
    static readonly List<MeshView> all = [];

    int index;
    long lastSeen = -1;

    public Mesh? Mesh { get; set; }
    public Material Material { get; set => field = value ?? Material.Default; } = Material.Default;
    public Shadow Shadow { get; set; } = Shadow.Cast;

    /// <summary>For a model that hops: the object on whose height its blob stays. Without one that is its own.</summary>
    public Transform? Floor { get; set; }

    /// <summary>Where the hinges are in their stride, in radians: a whole turn is two steps.</summary>
    public float Phase { get; set; }

    /// <summary>How far they swing: 0 stands still, 1 is what the model says.</summary>
    public float Swing { get; set; }

    /// <summary>Whether it was in the picture of any camera when they last looked, be it behind something else.</summary>
    public bool IsSeen => IsOn && lastSeen == Camera.FrameCount;

    protected override void OnEnabled()
    {
        index = all.Count;
        all.Add(this);
    }

    /// <summary>The last takes its place: a crowd comes and goes without a search.</summary>
    protected override void OnDisabled()
    {
        all[index] = all[^1];
        all[index].index = index;
        all.RemoveAt(all.Count - 1);
    }

    /// <summary>Offers all that lie on these layers to a camera.</summary>
    internal static void ShowAll(LayerMask layers, SeenMeshes seen)
    {
        foreach (var view in all)
            if (view.Mesh != null && layers.Has(view.Object.Layer) && !view.Object.IsBeingDestroyedInScene) view.Show(view.Mesh, seen);
    }

    void Show(Mesh mesh, SeenMeshes seen)
    {
        var placed = Transform.ToWorld;
        if (!seen.Add(mesh, placed, Material, Shadow, new Vector2(Phase, Swing))) return;
        lastSeen = Camera.FrameCount;
        if (Shadow == Shadow.Blob) seen.AddBlob(mesh, placed, Floor?.Position.Y ?? placed.M42, Material.Color.A);
    }
}

/// <summary>What a mesh throws on the ground.</summary>
public enum Shadow
{
    None,

    /// <summary>For crowds and all else that moves: a soft spot, and a true shadow only where a graphics card draws.</summary>
    Blob,

    Cast,
}
