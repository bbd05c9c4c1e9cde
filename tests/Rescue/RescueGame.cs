namespace Rescue.Tests;

/// <summary>The real game with its screen, kept in real files.</summary>
public sealed class RescueGame : RunningGame
{
    public RescueGame(params (string Path, string Text)[] files) : base("rescue", files)
    {
        Start(Play.Begin);
        Agree();
        Play.Wait(0.5);
    }

    /// <summary>With it nothing drives on any road.</summary>
    public static (string, string) NoTraffic => ("Prefabs/Lanes/lane.json", """{ "SpawnResque": { "team": 0 } }""");

    public static GameControllerResque Controller => GameControllerResque.Current!;
    public static LevelResque Level => Controller.Level!;
    public static IReadOnlyList<UnitResque> Chain => Controller.Units;
    public static DataLevels Levels => ExtensionsBase.GetDatas<DataLevels>(ReferenceType.Scenes)!;

    public DataFarmResque Farm => Get<DataFarmResque>(ReferenceType.Farm, "farms.home");

    protected override double Pause => 0.4;

    public static void Begin() => Tap(Shows("Menu/Start") ? "Menu/Start" : "Menu/Next");

    /// <summary>Builds that level, counted from 1, for a chain of that length.</summary>
    public static void GoTo(int level, int animals = GameControllerResque.FirstCount)
    {
        Levels.Current = level - 1;
        Controller.counts = animals;
        Tell(Message.RequestPage, Page.Base);
        Controller.PrepareToStartGame();
        Play.Wait(0.8);
    }

    /// <summary>Holds the key until that has come.</summary>
    public static void HoldUntil(Func<bool> hasCome)
    {
        Play.Hold(Key.Space);
        Play.Until(hasCome, seconds: 120);
        Play.LetGo(Key.Space);
    }

    /// <summary>Puts a vehicle on an animal, wherever it is.</summary>
    public static void Hit(UnitResque animal)
    {
        var vehicle = Resources.Load<Template>("Prefabs/Vehicles/cab")!.Create();
        vehicle.Layer = Layers.Named("UnitOther");
        vehicle.Transform.Position = animal.Transform.Position;
        Play.Wait(0.1);
        vehicle.Destroy();
    }

    /// <summary>Leaves the window at the end of a run by Escape, and whatever advert or offer follows.</summary>
    public static void Leave()
    {
        Play.Wait(1);
        Play.Strike(Key.Escape);
        Play.Wait(0.4);
        for (var tries = 0; tries < 40 && (FullScreenCover.IsShown || CurrentPage != Page.Base); tries++)
        {
            Play.Strike(Key.Escape);
            Play.Wait(0.4);
        }
    }
}
