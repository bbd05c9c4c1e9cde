namespace Vrex;

/// <summary>One level: it knows which cell lies next to which, and ends when no key cell is left to paint.</summary>
public class FieldSplat : Component
{
    /// <summary>How many rolls the ball has made in this level.</summary>
    public const string MovesId = "longs.moves.session";

    /// <summary>Cells that are less far apart on an axis lie in one line.</summary>
    const float InLine = 0.1f;

    /// <summary>Lays the cells out, unless they stand below the field already.</summary>
    public Maze? maze;
    public CellMaterial KeyMaterial { get; set; } = new();

    /// <summary>The largest distance between neighbours.</summary>
    public float size = 1.01f;
    public Color debugColor = new(0, 1, 1);
    public Transform? cameraPosition;

    CellSplat[] cells = [];
    List<CellSplat> keyCells = [];
    DataLevels? dataLevels;
    DataLong? moves;

    public GameControllerSplat? GameController { get; set; }
    public Transform? CameraPosition => cameraPosition ??= Object.Find("Camera Position")?.Transform;
    public IReadOnlyList<CellSplat> Cells => cells;

    /// <summary>Painted or skipped.</summary>
    public bool IsOver { get; private set; }

    /// <summary>Finds the cells, and links each to its neighbours.</summary>
    public void Init()
    {
        cells = [.. CellsIn(Transform)];
        foreach (var cell in cells)
        {
            cell.neightbours.Clear();
            foreach (var other in cells)
                if (other != cell && DirectionTo(other, from: cell) is { } direction) cell.neightbours.Add(new(direction, other));
        }
    }

    public void StartGame()
    {
        keyCells = [.. cells.Where(cell => cell.Type == CellSplatType.Key)];
        foreach (var cell in keyCells) cell.OnChange += OnChangeCell;
        dataLevels = ExtensionsBase.GetDatas<DataLevels>(ReferenceType.Scenes);
        moves = ExtensionsBase.GetDatas<DataLongs>(ReferenceType.Longs)?.GetItem<DataLong>(MovesId);
        moves?.Set(0);
        dataLevels?.StartLevel();
    }

    /// <summary>The maze lies below the main page, and the time spent there is not the level's.</summary>
    public void RestartClockIfUntouched()
    {
        if (!IsOver && moves?.Value == 0) dataLevels?.StartLevel();
    }

    public void OnChangeCell(CellSplat cell)
    {
        keyCells.Remove(cell);
        cell.OnChange -= OnChangeCell;
        if (keyCells.Count == 0) EndGame();
    }

    /// <summary>Only the first time counts: by the second, the current level is the next one.</summary>
    public void EndGame()
    {
        if (IsOver) return;
        IsOver = true;
        dataLevels?.EndLevel(skip: false, moves?.Value ?? 0);
        GameController?.EndGame();
    }

    public CellSplat? GetStart() => Array.Find(cells, cell => cell.IsStart);

    /// <summary>Of two that are equally near, the earlier.</summary>
    public CellSplat? GetNear(Vector3 position) => cells.MinBy(cell => Vector3.Distance(cell.Transform.Position, position));

    /// <summary>The cells over which a ball rolls until a wall stops it, without the one on which it stands.</summary>
    public List<CellSplat> GetPath(CellSplat? current, string direction)
    {
        var path = new List<CellSplat>();
        while ((current = current?.NeightboursDict.GetValueOrDefault(direction)?.Cell) != null) path.Add(current);
        return path;
    }

    public List<CellSplat> GetPath(Vector3 position, string direction) => GetPath(GetNear(position), direction);

    /// <summary>Shows the links between the cells, for whoever lays out a level.</summary>
    public void DrawGizmos()
    {
        foreach (var cell in cells.Where(cell => cell.IsAlive())) cell.DrawGizmos(debugColor);
    }

    protected override void OnCreated()
    {
        maze?.Build();
        Init();
        StartGame();
    }

    protected override void OnDestroyed()
    {
        foreach (var cell in keyCells) cell.OnChange -= OnChangeCell;
    }

    /// <summary>Goes by each object's own switch: while the field is created, its children are not on yet.</summary>
    static IEnumerable<CellSplat> CellsIn(Transform node) =>
        node.Object.Active ? node.Object.Components.OfType<CellSplat>().Concat(node.Children.SelectMany(CellsIn)) : [];

    string? DirectionTo(CellSplat other, CellSplat from)
    {
        var back = from.Transform.Position - other.Transform.Position;
        return back.Length() > size ? null
            : Math.Abs(back.X) < InLine ? back.Z > 0 ? Directions.Up : Directions.Down
            : Math.Abs(back.Z) < InLine ? back.X > 0 ? Directions.Right : Directions.Left
            : null;
    }
}
