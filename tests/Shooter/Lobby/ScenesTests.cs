using System.IO.Compression;

namespace Shooter.Tests;

/// <summary>The scene manager without the rest of the game, with small test maps.</summary>
public sealed class ScenesTests : IDisposable
{
    const string Empty = """{ "children": [] }""";

    static readonly (string, string)[] maps =
    [
        Map(1, "Home", """ "mapType": "Hangar" """), ("Home.json", Empty),
        Map(2, "Field", """ "isBattle": true """), ("Field.json", Empty),
        Map(3, "Hill", """ "isBattle": true """), ("Hill.json", Empty),
        Map(4, "Cave", """ "isBattle": true, "isAvailable": false """), ("Cave.json", Empty),
        ("Nowhere.json", Empty), ("Packages/Scenes/moon.json", Empty),
    ];

    readonly TemporaryFolder folder = new();
    readonly Receiver heard = new();
    Play play = null!;

    public void Dispose()
    {
        play.Dispose();
        folder.Dispose();
    }

    static (string, string) Map(int id, string path, string more) => ($"Entities/Maps/{id}.json", $$"""{ "id": {{id}}, "path": "{{path}}", {{more}} }""");

    T Start<T>(params (string, string)[] files) where T : Scenes, new()
    {
        play = new(files);
        DataFolder.Current = new DataFolder(folder.Path);
        new SceneObject("Packages").Add<AssetBundlesLoader>();
        var scenes = new SceneObject("Scenes").Add<T>();
        scenes.AddSubscriber(heard);
        Play.Frames(1);
        return scenes;
    }

    static void Request(params object?[] parameters)
    {
        ExtensionsBase.Reaction(StaticType.SceneManager, Message.LoadLevelRequest, parameters);
        Play.Frames(5);
    }

    [Theory]
    [InlineData("fIELD", false, "Field", true, new[] { 0.85f, 0.95f, 1 })]
    [InlineData("Field", true, "Field", true, new[] { 0, 0.5f, 1 })]
    [InlineData("Home", false, "Home", false, new[] { 0.85f, 0.95f, 1 })]
    public void AMapIsLoadedByNameAndOnlyABattleMapIsAnnouncedFirst(string name, bool async, string path, bool isBattle, float[] progress)
    {
        var scenes = Start<Scenes>(maps);

        Request(name, async);

        Assert.Equal((path, isBattle), (Scene.Name, scenes.InBattle));
        Assert.Equal(isBattle ? 1 : 0, heard.Of(Message.ToBattle).Count);
        Assert.Equal(progress, heard.Of(Message.LevelLoading).Select(told => told.Get<float>(0)));
        Assert.Equal([scenes.CurrentMap!.ID, path, isBattle, scenes.CurrentMap], heard.Of(Message.LevelLoaded).Single());
    }

    [Theory]
    [InlineData(-1, new[] { "Field", "Hill" })]
    [InlineData(3, new[] { "Hill" })]
    [InlineData(4, new string?[] { null })]
    public void ARandomMapIsAnAvailableBattleMapUnlessTheConsoleSetsOne(float forced, string?[] picked)
    {
        var scenes = Start<Scenes>(maps);
        scenes.Reaction(Message.Cheat, [Cheat.SetMap, 2f]);
        scenes.Reaction(Message.Cheat, [Cheat.SetMap, forced]);

        Assert.Equal(picked, Enumerable.Range(0, 30).Select(_ => scenes.GetRandomMap()).Distinct().Order());
    }

    [Fact]
    public void ARequestForAnUnknownSceneIsRefusedButAnOpenedOneCountsAsABattle()
    {
        var scenes = Start<Scenes>(maps);
        Request("Nowhere");
        Assert.Empty(heard.Heard);

        Play.Open("Nowhere");

        Assert.True(scenes.InBattle);
        Assert.Equal(["Scene by name 'Nowhere' is not found!", "Nowhere is absent in maps, fix it!"], play.Errors);
    }

    [Fact]
    public void WithoutMapFilesTheCurrentSceneIsTheOnlyMap()
    {
        var scenes = Start<Scenes>();
        Assert.Equal((1, true, null), (scenes.Maps.Count, scenes.InBattle, scenes.GetRandomMap()));
    }

    [Fact]
    public void AScenePackageCanBeLoadedWithoutAMapFile()
    {
        var scenes = Start<ScenesFromBundles>(maps);

        Request();

        Assert.Equal(("Packages/Scenes/moon", true), (scenes.CurrentMap!.Path, scenes.InBattle));
        Assert.Empty(heard.Of(Message.ToBattle));
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void TheScenesLoaderOpensTheFirstSceneAndReportsAMissingPackage()
    {
        play = new();
        string[] packages = [Package("one", "b", "a"), Path.Combine(folder.Path, "gone.zip"), Package("two", "c")];

        new SceneObject("Loader").Add<ScenesLoader>(loader => loader.pathToScenes = packages);
        Play.Frames(2);

        Assert.Equal("scenes/a", Scene.Name);
        Assert.Equal([$"Failed to load AssetBundle '{packages[1]}'!"], play.Errors);
    }

    [Theory]
    [InlineData(PlatformType.Standalone, true)]
    [InlineData(PlatformType.Mobile, false)]
    public void AnObjectIsActiveOnlyOnItsPlatforms(PlatformType listed, bool stays)
    {
        play = new();
        new SceneObject("Info").Add<DevelopmentInfo>(info => info.platformType = PlatformType.Standalone);
        var enabler = new SceneObject("Thing").Add<PlatformEnabler>(thing => thing.platforms = [listed]);
        Play.Frames(1);
        Assert.Equal(stays, enabler.Object.Active);
    }

    string Package(string name, params string[] scenes)
    {
        var path = Path.Combine(folder.Path, name + ".zip");
        using var zip = ZipFile.Open(path, ZipArchiveMode.Create);
        foreach (var scene in scenes)
        {
            using var file = new StreamWriter(zip.CreateEntry($"scenes/{scene}.json").Open());
            file.Write(Empty);
        }
        return path;
    }
}
