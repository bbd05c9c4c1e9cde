namespace Vrex;

/// <summary>One tile of a maze's floor. A wall is where there is none.</summary>
public class CellSplat : Component
{
    const float LinkHeight = 1.02f, LinkWidth = 0.06f;

    /// <summary>Comes when the cell is painted.</summary>
    public Action<CellSplat>? OnChange;

    public CellSplatType Type { get; set; }
    public bool IsStart { get; set; }
    public MeshView? renderer;
    public List<CellNeightBour> neightbours = [];

    Dictionary<string, CellNeightBour>? neightboursDict;
    SceneObject? gizmos;

    public bool Marked { get; private set; }
    public MeshView? Renderer => renderer ??= Get<MeshView>();
    public List<CellNeightBour> NeightBours => neightbours;

    /// <summary>By direction, as they were when somebody first asked. Of two in one direction the later counts.</summary>
    public Dictionary<string, CellNeightBour> NeightboursDict =>
        neightboursDict ??= neightbours.GroupBy(link => link.Direction).ToDictionary(links => links.Key, links => links.Last());

    /// <returns>Whether it wanted paint.</returns>
    public bool SetReady(CellMaterial material)
    {
        if (Type != CellSplatType.Key || Marked) return false;
        material.ApplyTo(Renderer);
        SetMarked();
        return true;
    }

    public void SetMarked()
    {
        Marked = true;
        OnChange?.Invoke(this);
    }

    /// <summary>Key cells have a layer of their own. A cell that was put on any third one stays there.</summary>
    public void KeepLayer()
    {
        var (from, to) = Type == CellSplatType.Key ? ("Default", "KeyCell") : ("KeyCell", "Default");
        if (Layers.NameOf(Object.Layer) == from) Object.SetLayerBelow(Layers.Named(to));
    }

    /// <summary>Shows a line to each neighbour, in place of those shown before.</summary>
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

/// <summary>Bare floor, or a cell that must be painted.</summary>
public enum CellSplatType { None = 0, Key = 1 }

/// <summary>The cell next to another, in one of the <see cref="Directions"/>.</summary>
public class CellNeightBour
{
    public string Direction { get; set; } = "";
    public CellSplat? Cell { get; set; }

    public CellNeightBour() { }

    public CellNeightBour(string direction, CellSplat cell) => (Direction, Cell) = (direction, cell);
}

/// <summary>As the player sees them. The camera looks along -z, so up is -z and right is -x.</summary>
public static class Directions
{
    public const string Up = "up", Down = "down", Left = "left", Right = "right";

    /// <summary>One that goes as far sideways as up or down is taken for the latter.</summary>
    public static string? Of(Vector2 movement) =>
        Math.Abs(movement.X) > Math.Abs(movement.Y) ? movement.X > 0 ? Right : Left
        : movement.Y == 0 ? null
        : movement.Y > 0 ? Up : Down;
}

/// <summary>What a painted cell looks like.</summary>
public class CellMaterial
{
    public Mesh? mesh;
    public Material material = Material.Default;

    public void ApplyTo(MeshView? view)
    {
        if (view != null) (view.Mesh, view.Material) = (mesh, material);
    }
}
