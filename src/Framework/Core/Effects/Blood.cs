namespace Vrex;

/// <summary>A splash that lies down on the ground below it, corner by corner, each time it is switched on. Over a void it goes.</summary>
public class Blood : MonoBehaviourBase
{
    /// <summary>The one on its own object, unless told. Its mesh is flat, and takes the colour of its coat.</summary>
    public MeshView? renderer;

    /// <summary>It wears one of them, by chance.</summary>
    public List<TextureVariant> variants = [];

    /// <summary>How far below it the ground may be, and how much air it keeps above that.</summary>
    public float distance = 1, height = 0.03f;
    public LayerMask mask;

    Mesh? flat;
    bool lies;

    protected override void OnEnabled()
    {
        lies = false;
        renderer ??= Get<MeshView>();
        if (renderer == null) return;
        renderer.Enabled = false;
        variants.RandomElement()?.Apply(renderer);
    }

    /// <summary>Not when it is switched on, since an effect is put in its place only after that.</summary>
    protected override void OnFrame()
    {
        if (lies || renderer == null || (flat ??= renderer.Mesh) is not { } mesh) return;
        lies = true;
        renderer.Enabled = true;
        if (Drape(mesh) is { } draped) renderer.Mesh = draped;
        else
        {
            Log.Info("Hit is null!", this);
            Object.Destroy();
        }
    }

    Mesh? Drape(Mesh mesh)
    {
        var places = new Vector3[mesh.Vertices.Length];
        for (var i = 0; i < places.Length; i++)
        {
            if (!PhysicsWorld.Raycast(new(Transform.PointToWorld(mesh.Vertices[i].Position), -Transform.Up), distance, out var hit, mask)) return null;
            places[i] = Transform.FromWorld(hit.Point + Transform.Up * height);
        }
        var shape = new MeshShape { IsFlat = true };
        var builder = new MeshBuilder();
        for (var i = 0; i < mesh.Triangles.Length; i += 3) shape.Add(places[mesh.Triangles[i]], places[mesh.Triangles[i + 1]], places[mesh.Triangles[i + 2]]);
        builder.Add(shape, Vector3.Zero, new ShapeStyle(Color.White, Tint: 1));
        return builder.Build();
    }
}

/// <summary>One of the looks that a mesh can be given.</summary>
public class TextureVariant
{
    public List<TextureMap> textures = [];

    /// <summary>Without one the mesh keeps its colour.</summary>
    public Color? color;

    public void Apply(MeshView view)
    {
        if (color is { } tint) view.Material = view.Material with { Color = tint };
        foreach (var map in textures) map.Apply(view);
    }
}

/// <summary>A picture for the coat of a mesh.</summary>
public class TextureMap
{
    /// <summary>Which of the coat's pictures it is. A coat has only one, "picture", and that is also meant if nothing is said.</summary>
    public string name = "";
    public Picture? texture;

    /// <summary>Others that wear the same coat stay as they are.</summary>
    public void Apply(MeshView view)
    {
        if (name is "" or "picture") view.Material = view.Material with { Picture = texture };
        else Log.Warning($"A coat has no picture '{name}'", view);
    }
}
