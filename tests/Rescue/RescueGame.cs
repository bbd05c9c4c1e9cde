namespace Rescue.Tests;

/// <summary>The whole game, started and showing its menu.</summary>
public sealed class RescueGame : RunningGame
{
    public RescueGame(params (string Path, string Text)[] files) : base("rescue", files)
    {
        Start(Play.Begin);
        Agree();
        Play.Wait(0.5);
    }

    /// <summary>Content file for the constructor that removes the vehicles from all roads.</summary>
    public static (string, string) NoTraffic => ("Prefabs/Lanes/lane.json", """{ "SpawnResque": { "team": 0 } }""");

    public static GameControllerResque Controller => GameControllerResque.Current!;
    public static LevelResque Level => Controller.Level!;

    /// <summary>Animals of the player's chain, from front to rear.</summary>
    public static IReadOnlyList<UnitResque> Chain => Controller.Units;

    public static DataLevels Levels => ExtensionsBase.GetDatas<DataLevels>(ReferenceType.Scenes)!;

    public DataFarmResque Farm => Get<DataFarmResque>(ReferenceType.Farm, "farms.home");

    protected override double Pause => 0.4;

    /// <summary>Starts or continues a run from the menu.</summary>
    public static void Begin() => Tap(Shows("Menu/Start") ? "Menu/Start" : "Menu/Next");

    /// <summary>Builds a level and opens the menu.</summary>
    /// <param name="level">Number of the level, counted from 1.</param>
    /// <param name="animals">Length of the chain.</param>
    public static void GoTo(int level, int animals = GameControllerResque.FirstCount)
    {
        Levels.Current = level - 1;
        Controller.counts = animals;
        Tell(Message.RequestPage, Page.Base);
        Controller.PrepareToStartGame();
        Play.Wait(0.8);
    }

    /// <summary>Holds the key that moves the animals until a condition is true.</summary>
    public static void HoldUntil(Func<bool> hasCome)
    {
        Play.Hold(Key.Space);
        Play.Until(hasCome, seconds: 120);
        Play.LetGo(Key.Space);
    }

    /// <summary>Lets a vehicle hit an animal, wherever that is.</summary>
    public static void Hit(UnitResque animal)
    {
        var vehicle = Resources.Load<Template>("Prefabs/Vehicles/cab")!.Create();
        vehicle.Layer = Layers.Named("UnitOther");
        vehicle.Transform.Position = animal.Transform.Position;
        Play.Wait(0.1);
        vehicle.Destroy();
    }

    /// <summary>Presses Escape until the menu is shown. Closes the result or fail page, and any advert or offer after it.</summary>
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
