using System.IO.Compression;

namespace Action.Tests;

/// <summary>Tests impacts, the bonuses that cause them, and the sources of their models and records.</summary>
public sealed class BonusTests : IDisposable
{
    const string Bonus = """{ "layer": "PickUp", "Collider": { "form": "Ball", "trigger": true }, "SettingsContainer": {}, "PickUpBonus": {} }""";

    const string Haste = """
        { "name": "haste", "type": "Timer", "interactor": "Unit", "settings": { "list": [
          { "settingName": "Speed", "value": { "min": 0.3, "current": 0, "max": 0.3 } },
          { "settingName": "LifeTime", "value": { "current": 8, "max": 8 } }
        ] } }
        """;

    const string Start = """
        { "children": [
          { "use": "SystemInstantiator/AssetBundlesLoader" }, { "use": "Prefabs/Services/JsonParcer" },
          { "use": "Prefabs/Services/PickUpStorage" }, { "use": "Prefabs/Services/ImpactFactory" },
          { "use": "Prefabs/Units/unit", "name": "Unit", "BuffInteractor": { "type": "Unit" } }
        ] }
        """;

    readonly Play play = new Play(
        ("start.json", Start), ("json/pickups/haste.json", Haste), ("Packages/PickUps/haste.json", Bonus), ("Packages/PickUps/Blank.json", Bonus),
        ("Packages/Scenes/Cave.json", """{ "children": [{ "name": "Rock" }] }""")).WithSaves();

    readonly BuffInteractor interactor;
    readonly Clamper speed, health = new(50, 100);

    public BonusTests()
    {
        ContentFolder.MountCommon();
        Play.Open("start");
        interactor = Play.Find("Unit").Get<BuffInteractor>()!;
        var settings = interactor.Get<SettingsContainer>()!;
        settings.SetSetting(SettingName.HP, health);
        settings.SetSetting(SettingName.LifeTime, new(1, 100));
        speed = settings.GetSetting(SettingName.Speed);
    }

    static IAssetBundlesLoader Packages => Scene.FindComponent<AssetBundlesLoader>()!;
    static JsonParcer Store => Scene.FindComponent<JsonParcer>()!;
    string Records => Path.Combine(DataFolder.Current.FullPath, "assetbundles", "PickUps", "json", "pickups");

    public void Dispose() => play.Dispose();

    [Fact]
    public void WithoutInstalledPackagesBonusesComeFromTheGamesContent()
    {
        Assert.Equal(["Blank", "haste"], Packages.GetAll<Template>(AssetBundleType.PickUps)!.Select(model => model.Name));
        var (blank, haste) = (Drop("blank"), Drop("HASTE"));
        Play.Wait(1);
        Assert.Equal((9, true, false), (speed.current, blank.Active, haste.Active));
        Assert.Equal(1, interactor.Get<SettingsContainer>()!.GetSetting(SettingName.LifeTime).current);
        Play.Wait(7.2);
        Assert.Equal(6, speed.current);

        Packages.LoadScene(AssetBundleType.Scenes, "Cave");
        Play.Frames(2);
        Play.Find("Rock");
        Assert.DoesNotContain(play.Lines, line => line.Level != LogLevel.Info);
        Assert.False(Directory.Exists(Path.Combine(DataFolder.Current.FullPath, "assetbundles")));
    }

    [Fact]
    public void AnInstalledPackageAddsToTheGamesContent()
    {
        using (var package = ZipFile.Open(Path.Combine(Directory.CreateDirectory(Path.Combine(DataFolder.Current.FullPath, "assetbundles")).FullName, "more.zip"), ZipArchiveMode.Create))
            foreach (var name in new[] { "cake", "haste" })
            {
                using var entry = new StreamWriter(package.CreateEntry($"more/{name}.json").Open());
                entry.Write("{}");
            }
        var loader = new SceneObject("Packages").Add<AssetBundlesLoader>(loader => loader.bundles = [new() { path = "more.zip", type = AssetBundleType.PickUps, additionalPath = "more/" }]);
        Assert.Equal(2, loader.GetAll<Template>(AssetBundleType.PickUps)!.Length);
        Play.Frames(2);
        Assert.Equal(["Blank", "cake", "haste"], loader.GetAll<Template>(AssetBundleType.PickUps)!.Select(model => model.Name));
        Assert.NotNull(loader.Get<Template>(AssetBundleType.PickUps, "haste")!.Create().Get<PickUpBonus>());
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void ASavedRecordIsOneLineOfJsonAndOverridesTheGamesContent()
    {
        Store.SaveData(new PickUpSettings { Name = "older" }, AssetBundleType.PickUps, "haste");
        new SceneObject("Storage").Add<PickUpStorage>(storage =>
            storage.settings = [new() { Name = "haste", Type = ImpactType.Periodic, interactor = BuffInteractorType.Weapon, Settings = Delta(SettingName.Cage, 0.1f) }]);
        Play.Frames(1);

        Assert.Equal(
            """{"name":"haste","type":2,"interactor":2,"settings":{"fullInitialize":true,"type":0,"list":[{"id":"","type":0,"order":-1,"clearVersion":"","draw":true,"icon":"","name":"","prefab":"","settingName":9,"value":{"min":0.1,"current":0.0,"max":0.1}}]}}""",
            File.ReadAllText(Assert.Single(Directory.GetFiles(Records))));
        var read = Store.GetData<PickUpSettings>(AssetBundleType.PickUps, "haste")!;
        Assert.Equal((ImpactType.Periodic, BuffInteractorType.Weapon, 0.1f), (read.Type, read.InteractorType, read.Settings![SettingName.Cage].max));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{ \"name\": \"hast")]
    [InlineData("[1, 2]")]
    [InlineData("{ \"type\": 1, \"settings\": { \"list\": [{ \"value\": { \"min\": \"much\" } }] } }")]
    public void ADamagedRecordCountsAsMissing(string text)
    {
        foreach (var name in new[] { "haste", "other" }) Store.SaveTextToFile(text, AssetBundleType.PickUps, name);
        Assert.Equal(ImpactType.Timer, Store.GetData<PickUpSettings>(AssetBundleType.PickUps, "haste")?.Type);
        Assert.Null(Store.GetData<PickUpSettings>(AssetBundleType.PickUps, "other"));
        Assert.Empty(play.Errors);
    }

    [Theory]
    [InlineData("../../../../profile")]
    [InlineData("..\\haste")]
    [InlineData("/tmp/haste")]
    public void ARecordNameThatLeavesItsFolderIsRefused(string name)
    {
        Store.SaveData(new PickUpSettings(), AssetBundleType.PickUps, name);
        Assert.Null(Store.GetData<PickUpSettings>(AssetBundleType.PickUps, name));
        Assert.Empty(Directory.GetFiles(DataFolder.Current.FullPath, "*.json", SearchOption.AllDirectories));
        Assert.Equal(2, play.Errors.Count(line => line.Contains("is refused")));
    }

    [Fact]
    public void SavingATextReplacesItsFile()
    {
        var path = Path.Combine(DataFolder.Current.FullPath, "notes", "note.json");
        Assert.Equal((null, ""), (Store.LoadTextFromFile(""), Store.LoadTextFromFile(path)));
        foreach (var text in (string[])["a long one", "short"]) JsonParcer.SaveTextToFile(text, path);
        Assert.Equal("short", Store.LoadTextFromFile(path));
    }

    [Fact]
    public void EachBonusRecordIsReadOnlyOnceEvenIfMissing()
    {
        var storage = Scene.FindComponent<PickUpStorage>()!;
        Assert.Same(storage.GetSettings("haste"), storage.GetSettings("haste"));
        Assert.Null(storage.GetSettings("late"));
        Store.SaveData(new PickUpSettings(), AssetBundleType.PickUps, "late");
        Assert.Null(storage.GetSettings("late"));
    }

    [Theory]
    [InlineData(ImpactType.Permanent, 0, new float[] { 60, 60, 60, 60, 60 }, 1)]
    [InlineData(ImpactType.Timer, 0, new float[] { 60, 50, 50, 50, 50 }, 2)]
    [InlineData(ImpactType.Periodic, 3, new float[] { 60, 70, 80, 80, 80 }, 3)]
    [InlineData(ImpactType.Periodic, 0, new float[] { 50, 50, 50, 50, 50 }, 1)]
    [InlineData(ImpactType.Periodic, -1, new float[] { 60, 70, 80, 90, 100 }, 6)]
    public void EachTypeOfImpactChangesHitPointsOnTimeAndReportsEachStep(ImpactType type, int count, float[] eachSecond, int told)
    {
        var heard = new Receiver();
        interactor.AddSubscriber(heard);
        interactor.Interact(ImpactFactory.CreateImpact(type, Delta(SettingName.HP, 0.1f), 0.99f, count)!);
        foreach (var expected in eachSecond)
        {
            Assert.Equal(expected, health.current, 0.01);
            Play.Wait(1);
        }
        Assert.Equal(Enumerable.Repeat(Message.ImpactApplied, told), heard.Heard.Select(one => one.Message));
    }

    [Theory]
    [InlineData(6, 0.3f, 0.3f)]
    [InlineData(6, 0.3f, -0.3f)]
    [InlineData(1.5f, 0.3f, 0.3f)]
    public void AnEndingImpactTakesBackOnlyItsOwnChange(float usual, float first, float second)
    {
        speed.current = usual;
        interactor.Interact(new TimerChanger(Delta(SettingName.Speed, first), 2));
        Play.Wait(1);
        interactor.Interact(new TimerChanger(Delta(SettingName.Speed, second), 2));
        health.current = 20;
        interactor.Object.Active = false;
        Play.Wait(3);
        Assert.Equal((usual, 20), (speed.current, health.current));
    }

    [Theory]
    [InlineData(SettingName.HP, 100, 0.3f, 100, -50, 50)]
    [InlineData(SettingName.HP, 90, 0.3f, 100, -50, 40)]
    [InlineData(SettingName.HP, 50, -0.3f, 20, 50, 100)]
    [InlineData(SettingName.Speed, 10, 0.3f, 13, 0, 10)]
    [InlineData(SettingName.Speed, 10, -0.3f, 7, 0, 10)]
    [InlineData(SettingName.Speed, 8, 0.3f, 11, 9, 10)]
    [InlineData(SettingName.Speed, 9, -0.3f, 6, 9, 10)]
    public void ATemporaryImpactCanExceedTheMaximumSpeedButNotTheMaximumHitPoints(SettingName name, float own, float share, float felt, float meanwhile, float after)
    {
        var value = interactor.Get<SettingsContainer>()!.GetSetting(name);
        value.current = own;
        interactor.Interact(new TimerChanger(Delta(name, share), 1));
        Assert.Equal(felt, value.current, 0.001);
        value.Plus(meanwhile);
        Play.Wait(1.1);
        Assert.Equal((after, name == SettingName.HP ? 100 : 10), (value.current, value.max));
    }

    [Fact]
    public void AmmunitionUsedFromATemporaryImpactIsNotTakenBack()
    {
        var reserve = new Clamper(10, 100);
        interactor.Get<SettingsContainer>()!.SetSetting(SettingName.Ammunition, reserve);
        foreach (var (share, felt) in new[] { (0.5f, 60), (0.2f, 20) })
        {
            interactor.Interact(new TimerChanger(Delta(SettingName.Ammunition, share), 1));
            Assert.Equal(felt, reserve.current, 0.001);
            reserve.Plus(5 - felt);
            Play.Wait(1.1);
            Assert.Equal(0, reserve.current);
        }
    }

    [Theory]
    [InlineData(SettingName.HP, -0.3f)]
    [InlineData(SettingName.Speed, 0.3f)]
    [InlineData(SettingName.Speed, -0.3f)]
    public void SettingAValueCancelsEarlierTemporaryImpacts(SettingName name, float share)
    {
        var value = interactor.Get<SettingsContainer>()!.GetSetting(name);
        var full = value.max;
        foreach (var setAnew in (System.Action[])[value.Refresh, () => value.Set(full), () => value.Set(new Clamper(0, full, full)), () => value.Set(full, full)])
        {
            interactor.Interact(new TimerChanger(Delta(name, share), 1));
            setAnew();
            Assert.Equal((full, full), (value.current, value.max));
            interactor.Interact(new TimerChanger(Delta(name, share), 3));
            Play.Wait(1.1);
            Assert.Equal(full * (1 + share), value.current, 0.001);
            Assert.Equal(full, value.max);
            Play.Wait(2);
            Assert.Equal((full, full), (value.current, value.max));
        }
    }

    [Fact]
    public void ChangingTheOwnerOfABotCancelsItsSpeedBonus()
    {
        var brain = new Vrex.BOTS.AI(interactor.Object);
        interactor.Interact(new TimerChanger(Delta(SettingName.Speed, 0.3f), 1));
        brain.Owner = interactor.Get<IUnitController>();
        Assert.Equal(6, speed.current);
        Play.Wait(1.1);
        Assert.Equal((6, 10), (speed.current, speed.max));
    }

    [Fact]
    public void AWeaponBonusChangesOnlyTheSettingsOfTheWeapon()
    {
        var weapon = new SceneObject("Weapon", interactor.Transform);
        var bonus = Drop("haste").Get<PickUpBonus>()!;
        bonus.type = ImpactType.Permanent;
        bonus.interactorType = BuffInteractorType.Weapon;
        bonus.Container!.SetSettings(Delta(SettingName.Speed, 0.5f));
        Play.Wait(0.2);
        Assert.True(bonus.Object.Active);

        var shot = new Clamper(10, 40);
        weapon.Add<SettingsContainer>().SetSetting(SettingName.Speed, shot);
        weapon.Add<BuffInteractor>().Type = BuffInteractorType.Weapon;
        Assert.True(bonus.Interact(interactor.Get<Collider>()!));
        Assert.Equal((6, 30), (speed.current, shot.current));
    }

    [Fact]
    public void APickedUpItemNotifiesItsPartsAndHasNoPhysicsUntilDropped()
    {
        var thing = new SceneObject("Thing") { Layer = Layers.Named("PickUp") };
        var body = thing.Add<Body>(body => body.HasGravity = false);
        var trigger = thing.Add<Collider>(ball => ball.Trigger = true);
        var spin = new SceneObject("Look", thing.Transform).Add<ObjectRotation>();
        var pickUp = thing.Add<PickUpBase>();
        Play.Wait(0.2);
        Assert.Equal((false, false, true), (spin.Enabled, trigger.Enabled, thing.Active));

        pickUp.PickUp();
        Assert.Equal(BodyKind.Kinematic, body.Kind);
        pickUp.Reaction(Message.ItemDropped, []);
        Assert.Equal((BodyKind.Dynamic, true), (body.Kind, trigger.Enabled));
    }

    static Settings Delta(SettingName name, float share) => new() { [name] = new(share, 0, share) };

    static SceneObject Drop(string name) => Packages.Get<Template>(AssetBundleType.PickUps, name)!.Create();
}
