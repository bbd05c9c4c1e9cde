namespace Vrex;

/// <summary>A level. It connects neighbouring cells, and ends when all key cells are painted.</summary>
public class FieldSplat : Component
{
    /// <summary>Id of the saved number of moves in the current level.</summary>
    public const string MovesId = "longs.moves.session";

    /// <summary>Greatest distance between two cells, along one axis, at which they count as being in one line.</summary>
    const float InLine = 0.1f;

    /// <summary>Creates the cells. If null, the cells already exist below this object.</summary>
    public Maze? maze;

    /// <summary>Look of painted cells.</summary>
    public CellMaterial KeyMaterial { get; set; } = new();

    /// <summary>Greatest distance between the centres of neighbouring cells.</summary>
    public float size = 1.01f;

    /// <summary>Colour of the lines drawn by <see cref="DrawGizmos"/>.</summary>
    public Color debugColor = new(0, 1, 1);

    /// <summary>Marks the position of the camera for this level.</summary>
    public Transform? cameraPosition;

    CellSplat[] cells = [];
    List<CellSplat> keyCells = [];
    DataLevels? dataLevels;
    DataLong? moves;

    public GameControllerSplat? GameController { get; set; }
    public Transform? CameraPosition => cameraPosition ??= Object.Find("Camera Position")?.Transform;
    public IReadOnlyList<CellSplat> Cells => cells;

    /// <summary>Whether the level was finished or skipped.</summary>
    public bool IsOver { get; private set; }

    /// <summary>Whether the ball has moved.</summary>
    public bool HasBegun => moves?.Value > 0;

    /// <summary>Finds all cells and connects each with its neighbours.</summary>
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

    /// <summary>Starts the level, with its moves and time at 0.</summary>
    public void StartGame()
    {
        keyCells = [.. cells.Where(cell => cell.Type == CellSplatType.Key)];
        foreach (var cell in keyCells) cell.OnChange += OnChangeCell;
        dataLevels = ExtensionsBase.GetDatas<DataLevels>(ReferenceType.Scenes);
        moves = ExtensionsBase.GetDatas<DataLongs>(ReferenceType.Longs)?.GetItem<DataLong>(MovesId);
        moves?.Set(0);
        dataLevels?.StartLevel();
    }

    /// <summary>Restarts the level's timer if the ball has not moved yet. The level is visible behind the main page, and that time must not count.</summary>
    public void RestartClockIfUntouched()
    {
        if (!IsOver && !HasBegun) dataLevels?.StartLevel();
    }

    /// <summary>Called when a key cell is painted. Ends the level with the last one.</summary>
    public void OnChangeCell(CellSplat cell)
    {
        keyCells.Remove(cell);
        cell.OnChange -= OnChangeCell;
        if (keyCells.Count == 0) EndGame();
    }

    /// <summary>Ends the level. A second call does nothing, because the next level is the current one by then.</summary>
    public void EndGame()
    {
        if (IsOver) return;
        IsOver = true;
        dataLevels?.EndLevel(skip: false, moves?.Value ?? 0);
        GameController?.EndGame();
    }

    public CellSplat? GetStart() => Array.Find(cells, cell => cell.IsStart);

    /// <summary>Returns the cell nearest to a position. If two are equally near, the first in the list.</summary>
    public CellSplat? GetNear(Vector3 position) => cells.MinBy(cell => Vector3.Distance(cell.Transform.Position, position));

    /// <summary>Returns the cells that a ball crosses until a wall stops it, without the one it starts from.</summary>
    public List<CellSplat> GetPath(CellSplat? current, string direction)
    {
        var path = new List<CellSplat>();
        while ((current = current?.NeightboursDict.GetValueOrDefault(direction)?.Cell) != null) path.Add(current);
        return path;
    }

    public List<CellSplat> GetPath(Vector3 position, string direction) => GetPath(GetNear(position), direction);

    /// <summary>Draws a line between all neighbouring cells, to check a level's layout.</summary>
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

    /// <summary>
    /// Returns the active cells below an object. Checks each object's own state, because children are not yet active
    /// while the field is being created.
    /// </summary>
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
