namespace Vrex;

/// <summary>Turns rows of letters into a tray: cells, the walls between and around them, and the wood below.</summary>
public class Maze : Component
{
    const char Wall = '#', Key = 'o', Start = 'S', Plain = '.';

    /// <summary>A tray that is higher than this for its width is what the camera must fit in.</summary>
    const float Tallest = 1.31f;

    /// <summary>From the top down: # is a wall, o wants paint, . is bare wood, and on S the ball starts.</summary>
    public string[] rows = [];

    public Color wallColor;
    public Template keyCell = null!, plainCell = null!;
    public WallPieces pieces = new();
    public Transform floor = null!, walls = null!;

    /// <summary>A square of 1 by 1, which is stretched to reach a little beyond the walls.</summary>
    public Transform wood = null!;
    public float woodRim = 0.15f;

    Material wallCoat = Material.Default;

    /// <summary>The width that must be in view, with the frame.</summary>
    public float ViewWidth => Math.Max(Columns + 2, (rows.Length + 2) / Tallest);

    /// <summary>What shows of the floor at the round corners of the walls.</summary>
    public List<MeshView> Corners { get; } = [];

    int Columns => rows.FirstOrDefault()?.Length ?? 0;

    public void Build()
    {
        wallCoat = new() { Color = wallColor };
        wood.LocalScale = new(Columns + 2 + 2 * woodRim, 1, rows.Length + 2 + 2 * woodRim);
        for (var row = -1; row <= rows.Length; row++)
            for (var column = -1; column <= Columns; column++)
                if (IsWall(column, row)) LayWall(column, row);
                else LayCell(column, row);
    }

    void LayCell(int column, int row)
    {
        var letter = rows[row][column];
        if (letter is not (Key or Start or Plain)) Log.Error($"'{letter}' in row {row + 1} is no kind of cell", this);
        var cell = (letter == Plain ? plainCell : keyCell).Create(floor).Get<CellSplat>()!;
        cell.IsStart = letter == Start;
        cell.KeepLayer();
        cell.Transform.LocalPosition = PlaceOf(column, row);
        // Or the gloss of wet paint would make a pattern.
        cell.Transform.LocalAngles = new(0, 180 * GameRandom.Source.Next(2), 0);
    }

    /// <summary>A post, and what joins it to the posts on its right and below.</summary>
    void LayWall(int column, int row)
    {
        var place = PlaceOf(column, row);
        var (right, below) = (IsWall(column + 1, row), IsWall(column, row + 1));
        Put(pieces.post, place);
        if (right) Put(pieces.link, place, turn: 180);
        if (below) Put(pieces.link, place, turn: -90);
        if (right && below && IsWall(column + 1, row + 1)) Put(pieces.fill, PlaceOf(column + 0.5f, row + 0.5f));
        if (IsCell(column - 1, row) && IsCell(column, row - 1)) Put(pieces.glint, place);
        if ((column < 0 || column == Columns) && (row < 0 || row == rows.Length)) Put(pieces.peg, place);
        if (StandsOut(column, row)) Corners.Add(Show(pieces.corner, floor, place, pieces.dryCorner, Shadow.None));
    }

    bool StandsOut(int column, int row) =>
        (IsCell(column - 1, row) || IsCell(column + 1, row)) && (IsCell(column, row - 1) || IsCell(column, row + 1));

    void Put(Mesh piece, Vector3 place, float turn = 0) => Show(piece, walls, place, wallCoat, Shadow.Cast).Transform.LocalAngles = new(0, turn, 0);

    static MeshView Show(Mesh mesh, Transform parent, Vector3 place, Material material, Shadow shadow)
    {
        var view = new MeshView { Mesh = mesh, Material = material, Shadow = shadow };
        new SceneObject("Piece", parent).Add(view);
        view.Transform.LocalPosition = place;
        return view;
    }

    /// <summary>Whether a wall stands on that spot of the floor.</summary>
    public bool HasWallAt(Vector3 place) => IsWall((int)MathF.Round((Columns - 1) / 2f - place.X), (int)MathF.Round((rows.Length - 1) / 2f + place.Z));

    Vector3 PlaceOf(float column, float row) => new((Columns - 1) / 2f - column, 0, row - (rows.Length - 1) / 2f);

    bool IsCell(int column, int row) => row >= 0 && row < rows.Length && column >= 0 && column < rows[row].Length && rows[row][column] != Wall;

    /// <summary>The frame is one cell wide.</summary>
    bool IsWall(int column, int row) => !IsCell(column, row) && row >= -1 && row <= rows.Length && column >= -1 && column <= Columns;
}

/// <summary>What walls are made of.</summary>
public class WallPieces
{
    /// <summary>One on each wall cell, one from each to the next, and one where four meet.</summary>
    public Mesh post = null!, link = null!, fill = null!;

    /// <summary>On a wall's upper left corner, and on the four corners of the frame.</summary>
    public Mesh glint = null!, peg = null!;

    /// <summary>The floor below a wall's round corner, and its colour until paint runs there.</summary>
    public Mesh corner = null!;
    public Material dryCorner = Material.Default;
}
