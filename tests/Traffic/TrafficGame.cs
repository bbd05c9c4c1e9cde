namespace Traffic.Tests;

/// <summary>The real game with its screen, standing at its menu. Its adverts last until the test ends them.</summary>
public sealed class TrafficGame : RunningGame
{
    public const string Menu = "UI/Windows/Menu/", Result = "UI/Windows/Result/Card/Panel/", Fail = "UI/Windows/Fail/Card/Panel/", Garage = "UI/Windows/Garage/";

    public TrafficGame(params (string Path, string Text)[] files) : base("traffic", files)
    {
        Start(Play.Begin);
    }

    public Ads Ads { get; private set; } = null!;
    public Receiver Hub { get; private set; } = null!;
    public static GameControllerTraffic Controller => GameControllerTraffic.Current!;
    public static VehicleTraffic Car => Controller.Vehicle!;
    public static LevelTraffic Level => Controller.Level!;
    public static Page Shown => MonoBehaviourBase.UI!.CurrentPage;
    public static DataLevels Levels => ExtensionsBase.GetDatas<DataLevels>(ReferenceType.Scenes)!;
    public static DataUnitsTraffic Units => ExtensionsBase.GetDatas<DataUnitsTraffic>(ReferenceType.Units)!;
    public DataResource Money => Resource("money");

    public static void Tell(Message message, params object?[] parameters) => ExtensionsBase.Reaction(StaticType.UI, message, parameters);
    public static string TextOf(string path) => Play.Find(path).Get<Label>()!.Text;

    /// <summary>Taps, and waits for the press to show.</summary>
    public static void Press(string path)
    {
        Play.Tap(path);
        Play.Wait(0.3);
    }

    public static void GoToLevel(int finished)
    {
        Levels.Current = finished;
        Levels.Send();
        Controller.PrepareToStartGame();
        Play.Until(() => Controller.IsReady);
        Play.Frames(2);
    }

    /// <summary>Drives through a town without traffic, until the vehicle is that far or has arrived.</summary>
    public static void DriveAlone(float share = 2)
    {
        foreach (var spawn in Level.Traffic)
        {
            spawn.cycles = 0;
            spawn.ResetSpawn();
        }
        Play.Hold(Key.Space);
        Play.Until(() => Shown == Page.Result || Car.DistancePercent >= share, 60);
        Play.LetGo(Key.Space);
        if (Shown == Page.Result) Play.Wait(0.4);
    }

    public static void Bump()
    {
        Car.CheckCollider(Car.hull);
        Play.Wait(0.4);
    }

    protected override void Open()
    {
        base.Open();
        if (Shown == Page.PrivacyPolicy) Press("UI/Windows/PrivacyPolicy/Panel/Agree");
        Ads = new SceneObject("Ads").Add<Ads>();
        ExtensionsBase.AddSubscriber(StaticType.UI, Hub = new());
    }
}
