namespace Paint.Tests;

/// <summary>The real game with its screen, kept in real files.</summary>
public sealed class PaintGame : RunningGame
{
    public PaintGame(params (string Path, string Text)[] files) : base("paint", files)
    {
        Start(Play.Begin);
        Tap("PrivacyPolicy/Panel/Agree");
    }

    public static GameControllerSplat Controller => GameControllerSplat.Instance!;
    public static FieldSplat Field => Controller.Field!;
    public static UnitSplat Ball => Controller.Ball!;
    public static Page CurrentPage => MonoBehaviourBase.UI!.CurrentPage;
    public static DataLevels Levels => ExtensionsBase.GetDatas<DataLevels>(ReferenceType.Scenes)!;
    public static DataUnitsSplat Skins => ExtensionsBase.GetDatas<DataUnitsSplat>(ReferenceType.Units)!;
    public static int Painted => Field.Cells.Count(cell => cell.Marked);

    public long Moves => Get<DataLong>(ReferenceType.Longs, FieldSplat.MovesId).Value;

    /// <summary>With a first level of these rows, which is being played.</summary>
    public static PaintGame Playing(string rows)
    {
        var game = new PaintGame(("Prefabs/Stages/stages.0.json", $$"""{ "use": "Maze/morning", "Maze": { "rows": ["{{rows.Replace(" ", "\", \"")}}"] } }"""));
        Tap("Main/Play/Button");
        return game;
    }

    public static SceneObject Find(string path) => Scene.Find("UI/Windows/" + path, evenInactive: true)!;
    public static string TextOf(string path) => Find(path).Get<Label>()!.Text;

    /// <summary>Taps something of a window, and waits for what follows.</summary>
    public static void Tap(string path)
    {
        Play.Tap("UI/Windows/" + path);
        Play.Wait(0.5);
    }

    public static void Request(params object?[] parameters)
    {
        MonoBehaviourBase.UI!.Reaction(Message.RequestPage, parameters);
        Play.Wait(0.5);
    }

    /// <summary>Puts the main screen on that level, counted from 1.</summary>
    public static void GoTo(int level)
    {
        Levels.Current = level - 1;
        Request(Page.Settings);
        Request(Page.Base);
    }

    /// <summary>Ends the level on screen as if it were painted, and leaves its result.</summary>
    public static void PassLevel()
    {
        Field.EndGame();
        Play.Wait(1.5);
        Tap("Result/Next/Button");
    }

    /// <summary>Keeps what is reported from now on.</summary>
    public static Reports Listen() => new SceneObject("Reports").Add<Reports>();
}
