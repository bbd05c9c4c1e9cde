namespace Vrex;

/// <summary>What paint does once it is on the floor: it shines, runs into corners and splashes walls, and at the end a wave crosses it.</summary>
public class WetPaint : Component
{
    const int Shades = 32;

    /// <summary>Seconds in which paint that shines sinks to its colour.</summary>
    const float Sinking = 0.4f;

    /// <summary>A corner lies between two cells, each 1 away.</summary>
    const float CornerReach = 1.1f;

    public FieldSplat field = null!;

    /// <summary>How much whiter fresh paint is.</summary>
    public float whiter = 0.3f;

    /// <summary>How much whiter the wave is, and the seconds that it takes for a cell.</summary>
    public float waveWhiter = 0.6f, waveStep = 0.03f;

    /// <summary>Used by turns; each has a clip "splash".</summary>
    public Animator[] splashes = [];
    public float splashChance = 0.33f;

    /// <summary>How far beside its cell a splash lands, and how high.</summary>
    public float splashReach = 0.9f, wallHeight = 0.69f;

    readonly List<Shine> shines = [];

    /// <summary>From the paint's colour to white.</summary>
    Material[] materials = [];
    int splashed;

    /// <summary>Also covers what a player who skips the level has left white.</summary>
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
        shines.RemoveAll(static shine => Clock.Time >= shine.Begin + Sinking);
    }

    void Show(Shine shine)
    {
        var view = shine.Cell.Renderer!;
        if (view.Mesh != field.KeyMaterial.mesh) Cover(shine.Cell);
        var left = Math.Max(0, 1 - (Clock.Time - shine.Begin) / Sinking);
        view.Material = materials[(int)Math.Round(shine.Whiter * left * Shades)];
    }

    void OnPainted(CellSplat cell)
    {
        shines.Add(new(cell, Clock.Time, whiter));
        Cover(cell);
        if (!cell.IsStart && GameRandom.Source.NextSingle() < splashChance) Splash(cell.Transform.Position);
    }

    void Cover(CellSplat cell)
    {
        field.KeyMaterial.ApplyTo(cell.Renderer);
        foreach (var corner in field.maze!.Corners)
            if (Touch(corner, cell) && PaintedCellsAt(corner) >= 2) corner.Material = materials[0];
    }

    int PaintedCellsAt(MeshView corner) => field.Cells.Count(cell => Touch(corner, cell) && cell.Renderer!.Mesh == field.KeyMaterial.mesh);

    static bool Touch(MeshView corner, CellSplat cell) => Vector3.Distance(corner.Transform.Position, cell.Transform.Position) < CornerReach;

    /// <summary>To one of the four sides; where there is no wall, the next is tried.</summary>
    void Splash(Vector3 from)
    {
        var side = GameRandom.Source.Next(2) == 0 ? Vector3.UnitX : -Vector3.UnitX;
        for (var turns = 0; turns < 4; turns++, side = new(side.Z, 0, -side.X))
        {
            if (!field.maze!.HasWallAt(from + side)) continue;
            var splash = splashes[splashed++ % splashes.Length];
            splash.Transform.Position = from + side * splashReach + Vector3.UnitY * wallHeight;
            splash.Transform.LocalAngles = new(0, GameRandom.Source.Next(360), 0);
            splash.Object.GetBelow<MeshView>(evenInactive: true)!.Material = materials[0];
            splash.Object.Active = true;
            splash.Play("splash");
            return;
        }
    }

    readonly record struct Shine(CellSplat Cell, double Begin, float Whiter);
}
