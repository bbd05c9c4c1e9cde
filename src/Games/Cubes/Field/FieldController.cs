using System.Diagnostics.CodeAnalysis;

namespace Vrex.CRAFT;

/// <summary>
/// Puts a cube where the field is clicked, and takes back one that is. It works in one layer at a time, and its object
/// rises and sinks with that. A cube's place is its lower corner.
/// </summary>
public class FieldController : StaticBehaviour, IFieldController
{
    const float SamePlace = 0.1f, LayerHeight = 1;

    static readonly Material faint = new() { Color = Color.White.Fade(0.5f), Joined = true };

    /// <summary>The step of the grid.</summary>
    public float size = 1;

    /// <summary>The ground, which Tab hides and shows.</summary>
    public SceneObject? plane;

    /// <summary>Whether the cubes of the other layers are see-through.</summary>
    public bool transparent = true;

    /// <summary>Whose clicks it hears, and what lies on the cell that the next one would change.</summary>
    public FixedCamera? builder;
    public SceneObject? mark;

    public int soundPut = -1, soundTakeBack = -1;

    readonly List<SceneObject> field = [];
    readonly Dictionary<string, List<SceneObject>> pull = [];
    readonly Dictionary<int, List<SceneObject>> cubesByStages = [];
    DataCubes? dataCubes;

    /// <summary>The layer in which cubes are put and taken.</summary>
    public int Stage { get; private set; }

    /// <summary>In the order in which they were put.</summary>
    public IReadOnlyList<SceneObject> Cubes => @field;

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.ProfileLoaded: dataCubes = ExtensionsBase.GetDatas<DataCubes>(ReferenceType.Cubes); break;
            case Message.Hit when parameters.Get<SceneObject>(0).AliveOrNull() is { Tag: "Cube" } cube: PutIntoPull(cube); break;
            case Message.Hit: CreateBlock(parameters.Get<Vector3>(0)); break;
            case Message.Movement: ChangeStage(parameters.Int()); break;
            case Message.Button when parameters.IsButton(ButtonKey.Use, ButtonMode.Up): FlipTransparency(); break;
            case Message.Button when parameters.IsButton(ButtonKey.Tab, ButtonMode.Up): plane?.Active = !plane.Active; break;
        }
    }

    /// <summary>The corner of the cell in the current layer. The point's own height could be a hair below that layer.</summary>
    public Vector3 GetPosition(Vector3 point) => new(size * MathF.Floor(point.X / size), Transform.Position.Y, size * MathF.Floor(point.Z / size));

    public bool TryGetValue(Vector3 point, [NotNullWhen(true)] out SceneObject? cube) =>
        (cube = field.Find(placed => Vector3.Distance(placed.Transform.Position, point) < SamePlace)) != null;

    /// <summary>A cube of that template: one that was taken back, or else a new one.</summary>
    public SceneObject? GetBlock(string path)
    {
        if (ListOf(pull, path) is [var spare, ..] spares)
        {
            spares.RemoveAt(0);
            return spare;
        }
        var cube = Resources.Load<Template>(path)?.Create();
        cube?.Name = path;
        return cube;
    }

    /// <summary>Where a cube stands already, that one is taken back.</summary>
    public void CreateBlock(Vector3 point)
    {
        if (!IsInLayer(point)) return;
        var corner = GetPosition(point);
        if (TryGetValue(corner, out var standing)) PutIntoPull(standing);
        else if (dataCubes?.Current is { } kind && GetBlock(kind.Prefab) is { } cube)
        {
            cube.Transform.Position = corner;
            cube.Active = true;
            field.Add(cube);
            ListOf(cubesByStages, Stage).Add(cube);
            if (soundPut >= 0) Sounds?.Play(soundPut);
        }
    }

    public void PutIntoPull(SceneObject cube)
    {
        if (!IsInLayer(cube.Transform.Position) || !field.Remove(cube)) return;
        ListOf(cubesByStages, Stage).Remove(cube);
        ListOf(pull, cube.Name).Add(cube);
        Dress(cube, Material.Default);
        cube.Active = false;
        if (soundTakeBack >= 0) Sounds?.Play(soundTakeBack);
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        ExtensionsBase.AddSubscriber(StaticType.Input, this);
    }

    protected override void OnFrame()
    {
        if (mark == null || builder == null) return;
        var aims = builder.Aims(out var target, out var point);
        var place = target is { Tag: "Cube" } ? target.Transform.Position : point;
        mark.Active = aims && IsInLayer(place);
        mark.Transform.Position = GetPosition(place);
    }

    bool IsInLayer(Vector3 point) => Math.Abs(point.Y - Transform.Position.Y) < LayerHeight;

    void ChangeStage(int step)
    {
        Transform.Position += Vector3.UnitY * step * LayerHeight;
        Stage += step;
        DressLayers();
    }

    void FlipTransparency()
    {
        transparent = !transparent;
        DressLayers();
    }

    void DressLayers()
    {
        foreach (var (stage, cubes) in cubesByStages)
            foreach (var cube in cubes) Dress(cube, transparent && stage != Stage ? faint : Material.Default);
    }

    static void Dress(SceneObject cube, Material material) => cube.GetBelow<MeshView>()?.Material = material;

    static List<SceneObject> ListOf<TKey>(Dictionary<TKey, List<SceneObject>> lists, TKey key) where TKey : notnull =>
        lists.TryGetValue(key, out var list) ? list : lists[key] = [];
}

/// <summary>Marks the service that keeps what has been built.</summary>
public interface IFieldController : IStatic;
