using System.Diagnostics.CodeAnalysis;

namespace Vrex.CRAFT;

/// <summary>
/// Adds a cube where the player clicks, or removes the one that is there. Works in one horizontal layer at a time, and moves up
/// and down with it. The position of a cube is its lower corner.
/// </summary>
public class FieldController : StaticBehaviour, IFieldController
{
    const float SamePlace = 0.1f, LayerHeight = 1;

    static readonly Material faint = new() { Color = Color.White.Fade(0.5f), Joined = true };

    /// <summary>Width and length of a grid cell in metres. A layer is always one metre high.</summary>
    public float size = 1;

    /// <summary>The ground. The Tab key hides and shows it.</summary>
    public SceneObject? plane;

    /// <summary>Whether the cubes of all layers but the current one are transparent. The E key changes this.</summary>
    public bool transparent = true;

    /// <summary>Camera through which the player aims.</summary>
    public FixedCamera? builder;

    /// <summary>Marker on the cell that the next click would change.</summary>
    public SceneObject? mark;

    /// <summary>Ids of the sounds for adding and removing a cube; -1 for none.</summary>
    public int soundPut = -1, soundTakeBack = -1;

    readonly List<SceneObject> field = [];

    /// <summary>Removed cubes for reuse, by the path of their template.</summary>
    readonly Dictionary<string, List<SceneObject>> pull = [];

    /// <summary>Cubes of the field by the number of their layer.</summary>
    readonly Dictionary<int, List<SceneObject>> cubesByStages = [];

    DataCubes? dataCubes;

    /// <summary>Number of the current layer. 0 is the layer at the start.</summary>
    public int Stage { get; private set; }

    /// <summary>All cubes of the field, in the order in which they were added.</summary>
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

    /// <summary>Returns the corner with the lowest x and z of the cell that contains a point, at the height of the current layer.</summary>
    public Vector3 GetPosition(Vector3 point) => new(size * MathF.Floor(point.X / size), Transform.Position.Y, size * MathF.Floor(point.Z / size));

    /// <summary>Finds the cube whose lower corner is at this point.</summary>
    /// <returns>Whether there is one.</returns>
    public bool TryGetValue(Vector3 point, [NotNullWhen(true)] out SceneObject? cube) =>
        (cube = field.Find(placed => Vector3.Distance(placed.Transform.Position, point) < SamePlace)) != null;

    /// <summary>Returns a cube of this template, or null if the template does not exist. Reuses a removed cube if possible.</summary>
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

    /// <summary>Adds a cube of the chosen kind to the cell at a point, or removes the cube that is there. Ignores points outside the current layer.</summary>
    public void CreateBlock(Vector3 point)
    {
        if (!IsInLayer(point)) return;
        var corner = GetPosition(point);
        if (TryGetValue(corner, out var existing)) PutIntoPull(existing);
        else if (dataCubes?.Current is { } kind && GetBlock(kind.Prefab) is { } cube)
        {
            cube.Transform.Position = corner;
            cube.Active = true;
            field.Add(cube);
            ListOf(cubesByStages, Stage).Add(cube);
            if (soundPut >= 0) Sounds?.Play(soundPut);
        }
    }

    /// <summary>Removes a cube from the field, and keeps it for reuse. Ignores cubes of other layers.</summary>
    public void PutIntoPull(SceneObject cube)
    {
        if (!IsInLayer(cube.Transform.Position) || !field.Remove(cube)) return;
        ListOf(cubesByStages, Stage).Remove(cube);
        ListOf(pull, cube.Name).Add(cube);
        SetMaterial(cube, Material.Default);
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
        UpdateMaterials();
    }

    void FlipTransparency()
    {
        transparent = !transparent;
        UpdateMaterials();
    }

    void UpdateMaterials()
    {
        foreach (var (stage, cubes) in cubesByStages)
            foreach (var cube in cubes) SetMaterial(cube, transparent && stage != Stage ? faint : Material.Default);
    }

    static void SetMaterial(SceneObject cube, Material material) => cube.GetBelow<MeshView>()?.Material = material;

    static List<SceneObject> ListOf<TKey>(Dictionary<TKey, List<SceneObject>> lists, TKey key) where TKey : notnull =>
        lists.TryGetValue(key, out var list) ? list : lists[key] = [];
}

/// <summary>Service that contains the built cubes. Has no members of its own.</summary>
public interface IFieldController : IStatic;
