namespace Vrex;

/// <summary>Blood splash that fits itself to the ground below, each time it is enabled. Destroys itself if there is no ground.</summary>
public class Blood : MonoBehaviourBase
{
    /// <summary>Mesh of the splash. By default the one on the same object. The mesh is flat and takes its colour from the material.</summary>
    public MeshView? renderer;

    /// <summary>Looks of the splash. A random one is used each time.</summary>
    public List<TextureVariant> variants = [];

    /// <summary>Largest distance to the ground below, and height of the splash above the ground, in metres.</summary>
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

    /// <summary>Runs on the first frame instead of in OnEnabled, because effects are only moved to their position after being enabled.</summary>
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

    /// <summary>Returns a copy of the mesh with each corner moved down to the ground. Null if any corner has no ground below it.</summary>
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

/// <summary>One possible look of a mesh: textures and colour.</summary>
public class TextureVariant
{
    public List<TextureMap> textures = [];

    /// <summary>Colour of the mesh. If null, the mesh keeps its colour.</summary>
    public Color? color;

    public void Apply(MeshView view)
    {
        if (color is { } tint) view.Material = view.Material with { Color = tint };
        foreach (var map in textures) map.Apply(view);
    }
}

/// <summary>A texture for the material of a mesh.</summary>
public class TextureMap
{
    /// <summary>Name of the material's texture to replace. Materials have a single one, "picture", which an empty name means too.</summary>
    public string name = "";
    public Picture? texture;

    /// <summary>Gives the mesh this texture. Other meshes with the same material do not change.</summary>
    public void Apply(MeshView view)
    {
        if (name is "" or "picture") view.Material = view.Material with { Picture = texture };
        else Log.Warning($"A material has no picture '{name}'", view);
    }
}
