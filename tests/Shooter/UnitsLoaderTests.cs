namespace Shooter.Tests;

public sealed class UnitsLoaderTests
{
    const string PatrolMap = """
        { "rect": { "offset": [100, 0, 0] }, "WaysContainer": {}, "ActionsFactory": {}, "children": [
          { "name": "Floor", "Collider": { "size": [20, 1, 20], "centre": [0, -0.5, 0] } },
          { "name": "Round", "tag": "Way", "Way": { "mode": "Cycle" }, "children": [{ "name": "Point", "copies": [[0, 0, 0], [3, 0, 0], [3, 0, 3]] }] }
        ] }
        """;

    static UnitsLoader Loader => (UnitsLoader)ExtensionsBase.Instance(StaticType.UnitsLoader)!;
    static CustomizationToon Outfit => Loader.CurrentUnit!.Get<CustomizationToon>()!;

    [Fact]
    public void TheChosenSoldierEntersTheBattleAndIsCreatedAgainInTheLobby()
    {
        using var game = ShooterGame.InLobby();
        Tell(Message.HeroChase, 2);
        Play.Frames(1);
        var (chosen, told) = (Loader.CurrentUnit!, new List<string>());
        ExtensionsBase.AddSubscriber(StaticType.UnitsContainer, new Receiver(then: () => told.Add(Scene.Name)));
        ShooterGame.Fight("sandpit", GameMode.Solo);
        Assert.Equal(["Packages/Scenes/sandpit"], told);
        Assert.Same(chosen, Loader.CurrentUnit);
        Assert.Single(chosen.GetAllBelow<SimpleController>());
        Assert.IsType<ThirdPersonCamera>(Assert.Single(Scene.FindComponents<AimingCamera>()));
        Assert.Equal(Page.Battle, CurrentPage);

        Tell(Message.ToHangar);
        ShooterGame.WaitForScene("scenes/lobby");
        Assert.False(chosen.IsAlive());
        Assert.Equal(("3_rex", true, null), (Loader.CurrentUnit!.Name, Loader.CurrentUnit.ActiveInScene, Loader.CurrentUnit.Get<Body>()));
        Assert.Equal("skin_snow", Outfit.Skin!.title);
        Assert.IsType<CameraInBase>(MonoBehaviourBase.MainCamera);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheSoldierIsShownInTheLobbyAgainIfTheBattleDoesNotStart()
    {
        using var game = ShooterGame.InLobby();
        Loader.Reaction(Message.ToBattle, []);
        Assert.Empty(Scene.FindComponents<WeaponIK>().FindAll(figure => figure.IsOn));
        Tell(Message.RequestPage, Page.Base);
        Play.Frames(2);
        Assert.Equal("pose", Assert.Single(Scene.FindComponents<WeaponIK>(), figure => figure.IsOn).Get<Animator>()!.CurrentClip());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AnUnknownModelIdFallsBackToTheFirstModelOrNull()
    {
        using var game = ShooterGame.InLobby();
        SaveKey.Unit.Set(3);
        Loader.Load();
        Assert.Equal("1_pip", Loader.CurrentUnit!.Name);
        Assert.Null(Loader.InstantiateUnit(-1, null, false));
        Assert.Equal("1_pip", Loader.InstantiateUnit(3, null, false)!.Name);
        Assert.Equal(["Try to choose incorrect unit model '-1'", "Try to choose incorrect unit model '3/3'"], game.Errors);
    }

    [Fact]
    public void TheChosenOutfitIsKeptAndNotChangedByBots()
    {
        using var game = ShooterGame.InLobby();
        Assert.Equal("head_01 body_01 extra_01 legs_01 skin_plum", Worn());
        Outfit.Slots[0].Next(-1);
        Outfit.Slots[3].Next(1);
        Tell(Message.NextSkin, 1);
        for (var i = 0; i < 4; i++) Loader.Create(0, isMine: true, ai: true);
        Play.Frames(2);

        Loader.Load();
        Play.Frames(2);
        Assert.Equal("head_05 body_01 extra_01 legs_02 skin_lilac", Worn());
        Tell(Message.NextSkin, 1);
        Assert.Equal("skin_snow", Outfit.Skin!.title);
        Assert.Equal(Outfit.Skin.complexion, Loader.CurrentUnit!.FindByName("Head")!.Get<MeshView>()!.Material);
        Assert.Same(Resources.Load<Mesh>("Models/Outfits/head_05"), Assert.Single(Loader.CurrentUnit.FindByName("Hat")!.GetAllBelow<MeshView>()).Mesh);

        static string Worn() => string.Join(' ', Outfit.Slots.Select(slot => slot.CurrentItem!.Name).Append(Outfit.Skin!.title));
    }

    [Fact]
    public void ABotOfTheUnitsLoaderIsAnEnemyAndPatrolsTheRouteOfItsLevel()
    {
        using var game = ShooterGame.InLobby(files: ("beat.json", PatrolMap));
        Resources.Load<Template>("beat")!.Create();
        var bot = Loader.Create(0, isMine: true, ai: true)!;
        bot.Transform.Position = new(100, 0, 0);
        Assert.Equal((false, UnitLayers.Enemy), (bot.Get<IUnitController>()!.IsMine, Layers.NameOf(bot.Layer)));
        foreach (var point in (Vector3[])[new(103, 0, 0), new(103, 0, 3), new(100, 0, 0)]) Play.Until(() => Vector3.Distance(bot.Transform.Position, point) < 0.4f, 15);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void EachTeamWearsItsColour()
    {
        using var game = ShooterGame.InBattle("sandpit");
        foreach (var unit in Scene.FindComponents<DiffuseChanger>())
            Assert.All(unit.Object.GetAllBelow<MeshView>().Where(view => view.Object.Tag == "Team"), view => Assert.Equal(unit.textures[unit.Get<INetPlayer>()!.TeamID], view.Material));
        Assert.Equal(3, Scene.FindComponents<DiffuseChanger>().Count(unit => unit.Get<INetPlayer>()!.TeamID == 1));
    }
}
