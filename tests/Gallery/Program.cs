using Gallery;
using Testing;

const string Usage = """
    dotnet run --project tests/Gallery -- [scene]              shows the scenes in a window
    dotnet run --project tests/Gallery -- --shots folder [scene]   saves pictures of them at several sizes
    dotnet run --project tests/Gallery -- --bench              measures them
    """;

Log.Written += line => Console.WriteLine($"{line.Level}: {line.Text}{line.Exception?.StackTrace}");
GalleryScenes.Open();
switch (args)
{
    case ["--shots", var folder, .. var rest]: Screenshots.Save(folder, rest is [var only] ? [only] : GalleryScenes.Scenes); break;
    case ["--bench"]: Measure(); break;
    case []: Start(GalleryScenes.Scenes[0]); break;
    case [var scene] when GalleryScenes.Scenes.Contains(scene): Start(scene); break;
    default:
        if (args is [var unknown]) Console.WriteLine($"There is no scene \"{unknown}\".");
        Console.WriteLine($"{Usage}\nScenes: {string.Join(", ", GalleryScenes.Scenes)}");
        return 1;
}
return 0;

static void Start(string scene) => GameWindow.Run(new() { Title = "Gallery", Meshes = true }, () =>
{
    GalleryScenes.AddMenu();
    GalleryScenes.Show(scene);
});

static void Measure()
{
    const int WarmUp = 1500;
    using var bench = new Bench();
    foreach (var scene in GalleryScenes.Scenes)
    {
        GalleryScenes.Show(scene);
        bench.Measure(scene, warmUp: WarmUp);
    }
}
