namespace Vrex;

/// <summary>A cell of a maze's floor. Walls are where there is no cell.</summary>
public class CellSplat : Component
{
    const float LinkHeight = 1.02f, LinkWidth = 0.06f;

    /// <summary>Called when the cell is painted.</summary>
    public Action<CellSplat>? OnChange;

    public CellSplatType Type { get; set; }

    /// <summary>Whether the ball starts on this cell.</summary>
    public bool IsStart { get; set; }
    public MeshView? renderer;
    public List<CellNeightBour> neightbours = [];

    Dictionary<string, CellNeightBour>? neightboursDict;
    SceneObject? gizmos;

    /// <summary>Whether the cell is painted.</summary>
    public bool Marked { get; private set; }
    public MeshView? Renderer => renderer ??= Get<MeshView>();
    public List<CellNeightBour> NeightBours => neightbours;

    /// <summary>
    /// The neighbouring cells by direction. Created on first use and not updated later. If two have the same direction,
    /// the later one is used.
    /// </summary>
    public Dictionary<string, CellNeightBour> NeightboursDict =>
        neightboursDict ??= neightbours.GroupBy(link => link.Direction).ToDictionary(links => links.Key, links => links.Last());

    /// <summary>Paints the cell, if it needs paint.</summary>
    /// <returns>Whether the cell was painted now. False if it needed no paint.</returns>
    public bool SetReady(CellMaterial material)
    {
        if (Type != CellSplatType.Key || Marked) return false;
        material.ApplyTo(Renderer);
        SetMarked();
        return true;
    }

    /// <summary>Marks the cell as painted, without changing its look.</summary>
    public void SetMarked()
    {
        Marked = true;
        OnChange?.Invoke(this);
    }

    /// <summary>Puts this cell on the layer for its type. Does nothing if the cell is on neither of the two layers for cells.</summary>
    public void KeepLayer()
    {
        var (from, to) = Type == CellSplatType.Key ? ("Default", "KeyCell") : ("KeyCell", "Default");
        if (Layers.NameOf(Object.Layer) == from) Object.SetLayerBelow(Layers.Named(to));
    }

    /// <summary>Draws a line to each neighbour and removes the lines drawn before.</summary>
    public void DrawGizmos(Color color)
    {
        gizmos?.Destroy();
        gizmos = new("Links", Transform);
        foreach (var link in neightbours)
            if (link.Cell.IsAlive()) gizmos.Add(LineTo(link.Cell, color));
            else Log.Error("ReINIT field!!", this);
    }

    Polyline LineTo(CellSplat other, Color color)
    {
        var up = Vector3.UnitY * LinkHeight;
        return new() { Points = [Transform.Position + up, other.Transform.Position + up], InWorld = true, Widths = new(LinkWidth), Color = color };
    }
}

/// <summary>The type of a cell: bare floor, or to be painted.</summary>
public enum CellSplatType { None = 0, Key = 1 }

/// <summary>A neighbouring cell and its direction, one of the <see cref="Directions"/>.</summary>
public class CellNeightBour
{
    public string Direction { get; set; } = "";
    public CellSplat? Cell { get; set; }

    public CellNeightBour() { }

    public CellNeightBour(string direction, CellSplat cell) => (Direction, Cell) = (direction, cell);
}

/// <summary>Names of the directions as the player sees them. The camera looks along -z, so up is -z and right is -x.</summary>
public static class Directions
{
    public const string Up = "up", Down = "down", Left = "left", Right = "right";

    /// <summary>Returns the main direction of a movement, or null if there is none. Diagonal movements count as up or down.</summary>
    public static string? Of(Vector2 movement) =>
        Math.Abs(movement.X) > Math.Abs(movement.Y) ? movement.X > 0 ? Right : Left
        : movement.Y == 0 ? null
        : movement.Y > 0 ? Up : Down;
}

/// <summary>The look of a painted cell.</summary>
public class CellMaterial
{
    public Mesh? mesh;
    public Material material = Material.Default;

    public void ApplyTo(MeshView? view)
    {
        if (view != null) (view.Mesh, view.Material) = (mesh, material);
    }
}
