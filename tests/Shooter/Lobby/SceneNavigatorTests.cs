using static Shooter.Tests.ShooterGame;

namespace Shooter.Tests;

/// <summary>Changes of scene between the lobbies and the battles. The battle maps are empty here.</summary>
public sealed class SceneNavigatorTests : IDisposable
{
    static readonly string[] names = ["sandpit", "playroom", "last_toy", "tank_pit", "pool"];

    readonly ShooterGame game = InLobby(files: [.. names.Select(name =>
        ($"Packages/Scenes/{name}.json", """{ "children": [{ "name": "_StartPoints", "children": [{ "children": [{}] }] }] }"""))]);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("Solo", Message.Disconnect)]
    [InlineData("Duet", Message.ToHangar)]
    [InlineData("Squad", Message.Disconnect)]
    public void AModeButtonLoadsASelectedMapAndLeavingTheBattleReturnsToTheLobby(string mode, Message leave)
    {
        foreach (var map in Maps.GetMapsByType(MapType.Battle)) map.IsAvailable = map.Name == "map_last_toy";
        var heard = Listen();

        Tap("Menu/" + mode);

        Assert.Equal((Page.Loading, "scenes/lobby", "LAST TOY"), (CurrentPage, Scene.Name, TextOf("Shared/Loading/Panel/Title")));
        Assert.Equal(heard.Of(Message.SendTip).Single().Get<Vrex.UI.ITipEntity>(0)!.Title.Translate(), TextOf("Shared/Loading/Panel/Tip"));
        WaitForScene("Packages/Scenes/last_toy");
        var modes = (IGameModeContainer)ExtensionsBase.Instance(StaticType.GameModeContainer)!;
        Assert.Equal((Page.Battle, mode), (CurrentPage, $"{modes.CurrentGameParameters!.Mode}"));

        Tell(leave);
        WaitForScene("scenes/lobby");

        Assert.Equal((false, Page.Base, 1), (Maps.InBattle, CurrentPage, heard.Of(Message.SignIn).Count));
        Assert.True(Find("Menu/" + mode).Get<Button>()!.Interactable);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void LeavingThePoolReturnsToTheLobbyOfTheBoats()
    {
        Tap("Menu/Doors/Boats");
        Tap("Menu/Duet");
        WaitForScene("Packages/Scenes/pool");
        Tell(Message.Disconnect);
        WaitForScene("scenes/boats");
        Assert.IsType<ShipsLoader>(Assert.Single(Scene.FindComponents<IUnitsLoader>()));

        Tap("Menu/Doors/Soldiers");

        Assert.Equal(("scenes/lobby", "Pip"), (Scene.Name, TextOf("Numbers/Panel/Title")));
        Assert.IsType<UnitsLoader>(Assert.Single(Scene.FindComponents<IUnitsLoader>()));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void ThePlayersUnitStaysVisibleWhileTheLobbyChanges()
    {
        List<(string Lobby, bool InView)> seen = [];
        Play.Wait(0.5);
        RoutineScheduler.Start(Watch());
        Tap("Menu/Doors/Boats");
        Tap("Menu/Doors/Soldiers");

        Assert.Equal(["scenes/boats", "scenes/lobby"], seen.Select(frame => frame.Lobby).Distinct().Order());
        // The first frame of a scene is not visible.
        Assert.Empty(seen.Where((frame, i) => !frame.InView && i > 0 && seen[i - 1].Lobby == frame.Lobby));

        IEnumerator<Wait> Watch()
        {
            while (true)
            {
                yield return Wait.FrameEnd;
                seen.Add((Scene.Name, ((IUnitsLoader)ExtensionsBase.Instance(StaticType.UnitsLoader)!).CurrentUnit?.GetAllBelow<MeshView>().Exists(view => view.IsSeen) == true));
            }
        }
    }

    [Fact]
    public void RepeatedBattlesDoNotLeakComponentsOrSubscribers()
    {
        List<(int Components, int Listeners)> atHome = [];
        for (var trip = 0; trip < 4; trip++)
        {
            Fight("sandpit");
            Tell(Message.Disconnect);
            WaitForScene("scenes/lobby");
            Play.Wait(1);
            atHome.Add((Scene.FindComponents<Component>(evenInactive: true).Count, MonoBehaviourBase.UI!.Subscribers.Count));
        }
        Assert.Single(atHome.Distinct());
    }

    [Fact]
    public void TipsChangeOnlyUntilLoadingIsFinished()
    {
        Maps.curtainTime = float.MaxValue;
        var heard = Listen();

        Tap("Menu/Squad");
        RunningGame.Wait(11);
        Assert.Equal((3, "95%"), (heard.Of(Message.SendTip).Count, TextOf("Shared/Loading/Progress/Label")));

        Tell(Message.LevelLoading, 1f);
        RunningGame.Wait(20);
        Assert.Equal((4, "100%"), (heard.Of(Message.SendTip).Count, TextOf("Shared/Loading/Progress/Label")));
    }
}
