namespace Shooter.Tests;

/// <summary>The shooter as a new player finds it, in a wide window.</summary>
public sealed class ShooterGame : RunningGame
{
    public ShooterGame(params (string Path, string Text)[] files) : base("shooter", files)
    {
        Start(Play.Begin);
    }

    public static Profile Account => ShooterServices.Player!;
    public static EntitiesContainer Catalogue => ShooterServices.Catalogue!;
    public static Scenes Maps => ShooterServices.Scenes!;

    /// <summary>Taps where a card or tile lies, and waits for the shop's answer.</summary>
    public static void TapMiddle(SceneObject thing, double thenWait = 0.6)
    {
        Play.Tap(Play.MiddleOf(thing));
        Play.Wait(thenWait);
    }

    /// <summary>Past the login into a lobby, until its windows stand.</summary>
    public static ShooterGame InLobby(string lobby = "scenes/lobby", params (string Path, string Text)[] files)
    {
        var game = new ShooterGame(files);
        SceneNavigator.GoTo(lobby);
        WaitForScene(lobby);
        return game;
    }

    /// <summary>The player's way into that map, until its first frames have passed.</summary>
    public static ShooterGame InBattle(string map, GameMode mode = GameMode.Squad, params (string Path, string Text)[] files)
    {
        var game = InLobby(map == "pool" ? "scenes/boats" : "scenes/lobby", files);
        Fight(map, mode);
        return game;
    }

    /// <summary>From the lobby into that map.</summary>
    public static void Fight(string map, GameMode mode = GameMode.Squad)
    {
        Tell(Message.ToBattle, mode, true, $"Packages/Scenes/{map}");
        WaitForScene($"Packages/Scenes/{map}");
    }

    public static void WaitForScene(string scene)
    {
        Play.Until(() => Scene.Name == scene);
        Play.Frames(3);
    }

    protected override void Open()
    {
        Display.Size = new(1280, 720);
        base.Open();
    }
}
