using Gallery;
using Testing;

const string Usage = """
    dotnet run --project tests/Gallery -- [scene]              shows the scenes in a window
    dotnet run --project tests/Gallery -- --shots folder [scene]   saves pictures of them at several sizes
    dotnet run --project tests/Gallery -- --bench              measures them
    """;

Log.Written += line => Console.WriteLine($"{line.Level}: {line.Text}{line.Exception?.StackTrace}");
Exhibition.Open();
switch (args)
{
    case ["--shots", var folder, .. var rest]: Shots.Save(folder, rest is [var only] ? [only] : Exhibition.Scenes); break;
    case ["--bench"]: Measure(); break;
    case []: Start(Exhibition.Scenes[0]); break;
    case [var scene] when Exhibition.Scenes.Contains(scene): Start(scene); break;
    default:
        Console.WriteLine($"{Usage}\nScenes: {string.Join(", ", Exhibition.Scenes)}");
        return 1;
}
return 0;

static void Start(string scene) => GameWindow.Run(new() { Title = "Gallery", Meshes = true }, () =>
{
    Exhibition.AddMenu();
    Exhibition.Show(scene);
});

static void Measure()
{
    const int WarmUp = 1500;
    using var bench = new Bench();
    foreach (var scene in Exhibition.Scenes)
    {
        Exhibition.Show(scene);
        bench.Measure(scene, warmUp: WarmUp);
    }
}
