namespace Shooter.Tests;

/// <summary>Runs the shooter in a wide window, without any saved data.</summary>
public sealed class ShooterGame : RunningGame
{
    public ShooterGame(params (string Path, string Text)[] files) : base("shooter", files)
    {
        Start(Play.Begin);
    }

    public static Profile Account => ShooterServices.Player!;
    public static EntitiesContainer Catalogue => ShooterServices.Catalogue!;
    public static Scenes Maps => ShooterServices.Scenes!;

    /// <summary>Taps the middle of an object, and then waits for the given seconds.</summary>
    public static void TapMiddle(SceneObject thing, double thenWait = 0.6)
    {
        Play.Tap(Play.MiddleOf(thing));
        Play.Wait(thenWait);
    }

    /// <summary>Starts the game, and returns when the lobby is open.</summary>
    public static ShooterGame InLobby(string lobby = "scenes/lobby", params (string Path, string Text)[] files)
    {
        var game = new ShooterGame(files);
        SceneNavigator.GoTo(lobby);
        WaitForScene(lobby);
        return game;
    }

    /// <summary>Starts the game, and returns when the battle map is loaded. Opens the lobby first, as a player does.</summary>
    public static ShooterGame InBattle(string map, GameMode mode = GameMode.Squad, params (string Path, string Text)[] files)
    {
        var game = InLobby(map == "pool" ? "scenes/boats" : "scenes/lobby", files);
        Fight(map, mode);
        return game;
    }

    /// <summary>Starts a battle from the lobby, and returns when its map is loaded.</summary>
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
