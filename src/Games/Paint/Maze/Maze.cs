namespace Vrex;

/// <summary>Builds a level's tray from rows of letters: its cells, the walls between and around them, and the wood below.</summary>
public class Maze : Component
{
    const char Wall = '#', Key = 'o', Start = 'S', Plain = '.';

    /// <summary>Ratio of height to width above which the tray's height decides how far away the camera is.</summary>
    const float Tallest = 1.31f;

    /// <summary>The maze as text, from the top row down: # is a wall, o a cell to paint, . a cell that stays bare, and S the start.</summary>
    public string[] rows = [];

    public Color wallColor;

    /// <summary>Templates for cells to paint and for cells that stay bare.</summary>
    public Template keyCell = null!, plainCell = null!;
    public WallPieces pieces = new();
    public Transform floor = null!, walls = null!;

    /// <summary>The board below the tray: a square of 1 by 1 that is stretched to a little more than the tray's size.</summary>
    public Transform wood = null!;

    /// <summary>Width in cells by which the wood sticks out on each side.</summary>
    public float woodRim = 0.15f;

    Material wallMaterial = Material.Default;

    /// <summary>Width in cells that the camera must show, including the frame. Larger than the tray if it is very tall.</summary>
    public float ViewWidth => Math.Max(Columns + 2, (rows.Length + 2) / Tallest);

    /// <summary>Pieces of floor that are visible beside the round corners of the walls.</summary>
    public List<MeshView> Corners { get; } = [];

    int Columns => rows.FirstOrDefault()?.Length ?? 0;

    /// <summary>Creates the cells and walls from <see cref="rows"/>.</summary>
    public void Build()
    {
        wallMaterial = new() { Color = wallColor };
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
        // Turned at random, so that the gloss of wet paint makes no regular pattern.
        cell.Transform.LocalAngles = new(0, 180 * GameRandom.Generator.Next(2), 0);
    }

    /// <summary>Creates a wall post and the pieces that connect it to the posts on the right and below.</summary>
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

    void Put(Mesh piece, Vector3 place, float turn = 0) => Show(piece, walls, place, wallMaterial, Shadow.Cast).Transform.LocalAngles = new(0, turn, 0);

    static MeshView Show(Mesh mesh, Transform parent, Vector3 place, Material material, Shadow shadow)
    {
        var view = new MeshView { Mesh = mesh, Material = material, Shadow = shadow };
        new SceneObject("Piece", parent).Add(view);
        view.Transform.LocalPosition = place;
        return view;
    }

    /// <summary>Whether there is a wall at this position of the floor.</summary>
    public bool HasWallAt(Vector3 place) => IsWall((int)MathF.Round((Columns - 1) / 2f - place.X), (int)MathF.Round((rows.Length - 1) / 2f + place.Z));

    Vector3 PlaceOf(float column, float row) => new((Columns - 1) / 2f - column, 0, row - (rows.Length - 1) / 2f);

    bool IsCell(int column, int row) => row >= 0 && row < rows.Length && column >= 0 && column < rows[row].Length && rows[row][column] != Wall;

    /// <summary>Whether a position is a wall. The frame around the maze, one cell wide, counts too.</summary>
    bool IsWall(int column, int row) => !IsCell(column, row) && row >= -1 && row <= rows.Length && column >= -1 && column <= Columns;
}

/// <summary>The meshes that walls are built from.</summary>
public class WallPieces
{
    /// <summary>Mesh for a single wall cell.</summary>
    public Mesh post = null!;

    /// <summary>Mesh that connects two neighbouring wall cells.</summary>
    public Mesh link = null!;

    /// <summary>Mesh that fills the gap between four wall cells.</summary>
    public Mesh fill = null!;

    /// <summary>Meshes for the highlight on a wall's upper left corner, and for the pegs on the four corners of the frame.</summary>
    public Mesh glint = null!, peg = null!;

    /// <summary>Mesh for the floor beside a wall's round corner.</summary>
    public Mesh corner = null!;

    /// <summary>Material of the floor beside round corners until paint reaches it.</summary>
    public Material dryCorner = Material.Default;
}
