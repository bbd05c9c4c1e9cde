namespace Paint.Tests;

/// <summary>The whole game, started and showing its main page.</summary>
public sealed class PaintGame : RunningGame
{
    public PaintGame(params (string Path, string Text)[] files) : base("paint", files)
    {
        Start(Play.Begin);
        Agree();
    }

    public static GameControllerSplat Controller => GameControllerSplat.Instance!;
    public static FieldSplat Field => Controller.Field!;
    public static UnitSplat Ball => Controller.Ball!;
    public static DataLevels Levels => ExtensionsBase.GetDatas<DataLevels>(ReferenceType.Scenes)!;
    public static DataUnitsSplat Skins => ExtensionsBase.GetDatas<DataUnitsSplat>(ReferenceType.Units)!;
    public static int Painted => Field.Cells.Count(cell => cell.Marked);

    public long Moves => Get<DataLong>(ReferenceType.Longs, FieldSplat.MovesId).Value;

    protected override double Pause => 0.5;

    /// <summary>Starts the game with these rows as its first level, and opens the level.</summary>
    public static PaintGame Playing(string rows)
    {
        var game = new PaintGame(("Prefabs/Stages/stages.0.json", $$"""{ "use": "Maze/morning", "Maze": { "rows": ["{{rows.Replace(" ", "\", \"")}}"] } }"""));
        Tap("Main/Play/Button");
        return game;
    }

    /// <summary>Opens the main page with this level, counted from 1.</summary>
    public static void GoTo(int level)
    {
        Levels.Current = level - 1;
        Request(Page.Settings);
        Request(Page.Base);
    }

    /// <summary>Ends the current level as if it were painted, and closes its result.</summary>
    public static void PassLevel()
    {
        Field.EndGame();
        Play.Wait(1.5);
        Tap("Result/Next/Button");
    }

    /// <summary>Starts to record the events that the game sends to analytics.</summary>
    public static Reports KeepReports() => new SceneObject("Reports").Add<Reports>();
}
