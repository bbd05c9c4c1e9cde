namespace Vrex;

/// <summary>Animates wet paint: new paint shines, flows into corners and splashes on walls. At the end of a level, a wave of light crosses the floor.</summary>
public class WetPaint : Component
{
    const int Shades = 32;

    /// <summary>Time in seconds until shining paint has its normal colour.</summary>
    const float ShineTime = 0.4f;

    /// <summary>Greatest distance between a corner and the cells beside it, in cells.</summary>
    const float CornerReach = 1.1f;

    public FieldSplat field = null!;

    /// <summary>Share of white in fresh paint, from 0 to 1.</summary>
    public float freshWhiteness = 0.3f;

    /// <summary>Share of white in the final wave, from 0 to 1, and the seconds that the wave takes for each cell.</summary>
    public float waveWhiter = 0.6f, waveStep = 0.03f;

    /// <summary>Animated splashes, used in turn. Each needs a clip "splash".</summary>
    public Animator[] splashes = [];

    /// <summary>Probability that painting a cell causes a splash, from 0 to 1.</summary>
    public float splashChance = 0.33f;

    /// <summary>Distance from the cell to the splash, and the height of the splash above the floor.</summary>
    public float splashReach = 0.9f, wallHeight = 0.69f;

    readonly List<Shine> shines = [];

    /// <summary>Shades of the paint, from its own colour to white.</summary>
    Material[] materials = [];
    int splashed;

    /// <summary>Sends a wave of light across all key cells. It also paints those left over when the level was skipped.</summary>
    public void SendWave(Vector3 from)
    {
        foreach (var cell in field.Cells.Where(cell => cell.Type == CellSplatType.Key))
            shines.Add(new(cell, Clock.Time + Vector3.Distance(cell.Transform.Position, from) * waveStep, waveWhiter));
    }

    protected override void OnCreated()
    {
        var paint = field.KeyMaterial.material;
        materials = [.. Enumerable.Range(0, Shades + 1).Select(shade => paint with { Color = Color.Lerp(paint.Color, Color.White, (float)shade / Shades) })];
        foreach (var cell in field.Cells) cell.OnChange += OnPainted;
    }

    protected override void OnFrame()
    {
        foreach (var shine in shines)
            if (Clock.Time >= shine.Begin) Show(shine);
        shines.RemoveAll(static shine => Clock.Time >= shine.Begin + ShineTime);
    }

    void Show(Shine shine)
    {
        var view = shine.Cell.Renderer!;
        if (view.Mesh != field.KeyMaterial.mesh) Cover(shine.Cell);
        var left = Math.Max(0, 1 - (Clock.Time - shine.Begin) / ShineTime);
        view.Material = materials[(int)Math.Round(shine.Whiter * left * Shades)];
    }

    void OnPainted(CellSplat cell)
    {
        shines.Add(new(cell, Clock.Time, freshWhiteness));
        Cover(cell);
        if (!cell.IsStart && GameRandom.Generator.NextSingle() < splashChance) Splash(cell.Transform.Position);
    }

    void Cover(CellSplat cell)
    {
        field.KeyMaterial.ApplyTo(cell.Renderer);
        foreach (var corner in field.maze!.Corners)
            if (Touch(corner, cell) && PaintedCellsAt(corner) >= 2) corner.Material = materials[0];
    }

    int PaintedCellsAt(MeshView corner) => field.Cells.Count(cell => Touch(corner, cell) && cell.Renderer!.Mesh == field.KeyMaterial.mesh);

    static bool Touch(MeshView corner, CellSplat cell) => Vector3.Distance(corner.Transform.Position, cell.Transform.Position) < CornerReach;

    /// <summary>Shows a splash on a wall beside the cell. Starts on a random side and does nothing if there are no walls.</summary>
    void Splash(Vector3 from)
    {
        var side = GameRandom.Generator.Next(2) == 0 ? Vector3.UnitX : -Vector3.UnitX;
        for (var turns = 0; turns < 4; turns++, side = new(side.Z, 0, -side.X))
        {
            if (!field.maze!.HasWallAt(from + side)) continue;
            var splash = splashes[splashed++ % splashes.Length];
            splash.Transform.Position = from + side * splashReach + Vector3.UnitY * wallHeight;
            splash.Transform.LocalAngles = new(0, GameRandom.Generator.Next(360), 0);
            splash.Object.GetBelow<MeshView>(evenInactive: true)!.Material = materials[0];
            splash.Object.Active = true;
            splash.Play("splash");
            return;
        }
    }

    readonly record struct Shine(CellSplat Cell, double Begin, float Whiter);
}
