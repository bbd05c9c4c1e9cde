namespace Traffic.Tests;

/// <summary>The whole game, started and showing its menu. Adverts stay open until the test ends them.</summary>
public sealed class TrafficGame : RunningGame
{
    public const string Menu = "Menu/", Result = "Result/Card/Panel/", Fail = "Fail/Card/Panel/", Garage = "Garage/";

    public TrafficGame(params (string Path, string Text)[] files) : base("traffic", files)
    {
        Start(Play.Begin);
    }

    public Ads Ads { get; private set; } = null!;
    public Receiver Hub { get; private set; } = null!;
    public static GameControllerTraffic Controller => GameControllerTraffic.Current!;
    public static VehicleTraffic Car => Controller.Vehicle!;
    public static LevelTraffic Level => Controller.Level!;
    public static DataLevels Levels => ExtensionsBase.GetDatas<DataLevels>(ReferenceType.Scenes)!;
    public static DataUnitsTraffic Units => ExtensionsBase.GetDatas<DataUnitsTraffic>(ReferenceType.Units)!;
    public DataResource Money => Resource("money");

    /// <summary>Builds the level that follows after this number of finished levels.</summary>
    public static void GoToLevel(int finished)
    {
        Levels.Current = finished;
        Levels.Send();
        Controller.PrepareToStartGame();
        Play.Until(() => Controller.IsReady);
        Play.Frames(2);
    }

    /// <summary>Removes the traffic and drives until the vehicle has covered this share of the road, or has arrived.</summary>
    public static void DriveAlone(float share = 2)
    {
        foreach (var spawn in Level.Traffic)
        {
            spawn.cycles = 0;
            spawn.ResetSpawn();
        }
        Play.Hold(Key.Space);
        Play.Until(() => CurrentPage == Page.Result || Car.DistancePercent >= share, 60);
        Play.LetGo(Key.Space);
        if (CurrentPage == Page.Result) Play.Wait(0.4);
    }

    /// <summary>Makes the player's vehicle crash.</summary>
    public static void Bump()
    {
        Car.CheckCollider(Car.hull);
        Play.Wait(0.4);
    }

    protected override void Open()
    {
        base.Open();
        if (CurrentPage == Page.PrivacyPolicy) Agree();
        Ads = Ads.TakeOver();
        Hub = Listen();
    }
}
