using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Vrex;

namespace Framework.Tests.Core;

public sealed class PackagesTests : IDisposable
{
    const string Arena = """{ "children": [{ "name": "Sand" }] }""";

    readonly TemporaryFolder folder = new();
    readonly Play play = new(("scenes/home.json", """{ "children": [{ "name": "Home" }] }"""));

    public PackagesTests()
    {
        DataFolder.Current = new DataFolder(folder.Path);
        Play.Open("scenes/home");
    }

    string Packages => Path.Combine(folder.Path, "assetbundles");

    public void Dispose()
    {
        play.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void APackageInTheFolderAddsItsScenesAndModels()
    {
        Put("scenes.zip", Zip(("scenes/arena.json", Arena), ("scenes/home.json", Arena)));
        Put("units.zip", Zip(("units/tank.json", "{}"), ("units/boat.json", "{}"), ("readme.txt", "")));
        var loader = Start();

        Assert.Equal(["scenes/arena", "scenes/home"], loader.GetAllScenesPath(AssetBundleType.Scenes)!);
        Assert.Equal(["boat", "tank"], loader.GetAll<Template>(AssetBundleType.Units)!.Select(unit => unit.Name));
        Assert.Equal("tank", loader.Get<Template>(AssetBundleType.Units, "Tank")?.Name);
        Assert.Null(loader.Get<Template>(AssetBundleType.Units, "plane"));
        Assert.Null(loader.GetAll<Template>(AssetBundleType.Weapons));

        loader.LoadScene(AssetBundleType.Scenes, "home");
        Play.Frames(2);
        Play.Find("Home");
        loader.LoadScene(AssetBundleType.Scenes, "arena");
        Play.Frames(2);
        Play.Find("Sand");
        Assert.Empty(play.Errors);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void LookupsInPackagesAreLoggedOnlyInDebugMode(bool debug)
    {
        Put("units.zip", Zip(("units/tank.json", "{}")));
        var loader = Start();
        loader.debug = debug;
        loader.Get<Template>(AssetBundleType.Units, "Tank");
        Assert.Equal(debug ? ["Try to load 'Units': 'units/tank'"] : [], play.Lines.Select(line => line.Text).Where(text => text.StartsWith("Try")));
    }

    [Fact]
    public void ADictionaryIsWrittenWithOneEntryPerLine() => Assert.Equal("a: 1\nb: 2\n", AssetBundlesLoader.ToStringDict(new() { ["a"] = "1", ["b"] = "2" }));

    [Fact]
    public void ModelsOfAPackageArePlacedOnceAtActiveSpawnPoints()
    {
        Put("units.zip", Zip(("units/tank.json", "{}")));
        Start();
        var points = new SceneObject("Points").Transform;
        for (var i = 0; i < 3; i++) new SceneObject($"{i}", points) { Active = i != 1 }.Transform.Position = new(i, 0, 0);
        var models = new SceneObject("Models").Add<GameObjectsLoader>(models =>
        {
            models.spawnsParentName = "Points";
            models.assetBundleType = AssetBundleType.Units;
            models.probability = 1;
        });

        models.Reaction(Message.SetPage, [Page.Base]);
        for (var sender = 0; sender < 2; sender++) models.Reaction(Message.LevelLoaded, []);
        Play.Frames(2);
        Assert.Equal([0, 2], Scene.Roots.Where(top => top.Name == "tank").Select(tank => tank.Transform.Position.X));
    }

    [Theory]
    [InlineData(1, "tank")]
    [InlineData(5, "boat")]
    [InlineData(-1, null)]
    public void AnIndexBeyondTheLastModelGivesTheFirstOne(int index, string? name)
    {
        Put("units.zip", Zip(("units/tank.json", "{}"), ("units/boat.json", "{}")));
        Start();
        var models = new SceneObject("Models").Add<ChosenModels>(models => models.assetBundleType = AssetBundleType.Units);
        models.Load();
        Assert.Equal(name, models.Make(index)?.Name);
    }

    [Fact]
    public void AResourceContainerThatIsNoServiceIsDestroyedWithItsScene()
    {
        var container = new SceneObject("Shells").Add<PlainContainer>();
        Assert.False(ExtensionsBase.Exists(StaticType.StaticPattern));
        Play.Open("scenes/home");
        Assert.False(container.IsAlive());
    }

    sealed class ChosenModels : GameObjectsLoader
    {
        public SceneObject? Make(int index) => InstantiateModel(index, Transform, Container);
    }

    sealed class PlainContainer : ResourcesContainer
    {
        protected override IReadOnlyList<IResource> GetResources() => [];
    }

    [Theory]
    [InlineData("../evil.json", Arena, "leads out of the package")]
    [InlineData("scenes\\..\\..\\evil.json", Arena, "leads out of the package")]
    [InlineData("/scenes/arena.json", Arena, "leads out of the package")]
    [InlineData("scenes/arena.json", "{ \"children\": [", "scenes.zip/scenes/arena.json")]
    public void ADamagedOrUnsafePackageIsRefusedWithOneErrorAndTheSceneStays(string name, string text, string reason)
    {
        Put("scenes.zip", Zip((name, text)));
        var loader = Start();
        if (!play.Errors.Any()) loader.LoadScene(AssetBundleType.Scenes, "arena");
        Play.Frames(2);

        Assert.Contains(reason, Assert.Single(play.Errors));
        Play.Find("Home");
        Assert.Equal(["scenes.zip"], FilesBelow(Packages));
        Assert.Empty(Directory.GetFiles(folder.Path, "evil*", SearchOption.AllDirectories));
    }

    [Theory]
    [InlineData(2001, 2, "It holds 2001 files")]
    [InlineData(1, 17 << 20, "unpacks to more than 16 MB")]
    [InlineData(8, 15 << 20, "It unpacks to more than 100 MB")]
    public void APackageWithTooManyOrTooLargeFilesIsRefused(int files, int size, string reason)
    {
        Put("scenes.zip", Zip([.. Enumerable.Range(0, files).Select(i => ($"scenes/{i}.json", new string(' ', size)))]));
        Start();
        Assert.Contains(reason, Assert.Single(play.Errors));
    }

    [Fact]
    public void APackageIsNotDownloadedWithoutHttps()
    {
        Start("http://127.0.0.1:9");
        Play.Frames(2);
        Assert.Contains("over https only", Assert.Single(play.Errors));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(40, true)]
    [InlineData(40, false)]
    public void AnIncompleteDownloadIsDiscarded(int missing, bool saysLength)
    {
        var package = Zip(("scenes/arena.json", Arena));
        PackageDownload.Client = new(new Unencrypted());
        using var server = new Server(package, missing, saysLength);
        var loader = Start(server.Address);
        Patience.Until(() =>
        {
            Play.Frames(1);
            return Resources.Load<Template>("scenes/arena") != null || play.Errors.Any();
        });

        if (missing == 0)
        {
            Assert.Equal($"GET /3/{Device.Platform}/scenes.zip HTTP/1.1", server.Request);
            Assert.Equal(["scenes/arena"], loader.GetAllScenesPath(AssetBundleType.Scenes)!);
            Assert.Equal(1, loader.SummaryProgress);
            Assert.Equal(["3.7/scenes.zip"], FilesBelow(Packages));
        }
        else
        {
            Assert.StartsWith("Package 'Scenes' was not loaded from", Assert.Single(play.Errors));
            Assert.Empty(FilesBelow(Packages));
        }
    }

    static AssetBundlesLoader Start(string url = "")
    {
        var loader = new SceneObject("Packages").Add<AssetBundlesLoader>(loader =>
        {
            loader.url = url;
            loader.bundleVersion = 3;
            loader.bundles = [new() { path = "scenes.zip", type = AssetBundleType.Scenes, version = 7 }];
            if (url == "") loader.bundles.Add(new() { path = "units.zip", type = AssetBundleType.Units, additionalPath = "units/" });
        });
        Play.Frames(2);
        return loader;
    }

    void Put(string name, byte[] package)
    {
        Directory.CreateDirectory(Packages);
        File.WriteAllBytes(Path.Combine(Packages, name), package);
    }

    static string[] FilesBelow(string folder) =>
        [.. Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(folder, file).Replace('\\', '/'))];

    static byte[] Zip(params (string Name, string Text)[] files)
    {
        var memory = new MemoryStream();
        using (var archive = new ZipArchive(memory, ZipArchiveMode.Create))
            foreach (var (name, text) in files)
            {
                using var entry = archive.CreateEntry(name).Open();
                entry.Write(Encoding.UTF8.GetBytes(text));
            }
        return memory.ToArray();
    }

    /// <summary>Sends requests for https addresses without encryption. So the server needs no certificate, which not every system lets a test create.</summary>
    sealed class Unencrypted() : DelegatingHandler(new HttpClientHandler())
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation)
        {
            request.RequestUri = new UriBuilder(request.RequestUri!) { Scheme = Uri.UriSchemeHttp }.Uri;
            return base.SendAsync(request, cancellation);
        }
    }

    /// <summary>Server that answers one request and can close the connection too early.</summary>
    sealed class Server : IDisposable
    {
        readonly TcpListener listener = new(IPAddress.Loopback, 0);

        public Server(byte[] package, int missing, bool saysLength)
        {
            listener.Start();
            _ = Answer(package, missing, saysLength);
        }

        public string Address => $"https://{listener.LocalEndpoint}";
        public string? Request { get; private set; }

        public void Dispose() => listener.Dispose();

        async Task Answer(byte[] package, int missing, bool saysLength)
        {
            using var client = await listener.AcceptTcpClientAsync();
            using var stream = client.GetStream();
            var reader = new StreamReader(stream);
            Request = await reader.ReadLineAsync();
            while (await reader.ReadLineAsync() is { Length: > 0 }) { }
            var length = saysLength ? $"Content-Length: {package.Length}\r\n" : "";
            await stream.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\n{length}Connection: close\r\n\r\n"));
            await stream.WriteAsync(package.AsMemory(0, package.Length - missing));
        }
    }
}
