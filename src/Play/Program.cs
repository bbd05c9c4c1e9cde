using System.Runtime.InteropServices;
using Engine;

namespace Play;

/// <summary>Entry point of the program. Runs one game until its window is closed or the system asks the program to end.</summary>
static class Program
{
    const string DefaultGame = "merge", FirstScene = "scenes/start";

    /// <summary>Folder of the templates that a first scene creates on its first frame.</summary>
    const string Services = "SystemInstantiator";

    static readonly PosixSignal[] endingSignals = [PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP, PosixSignal.SIGQUIT];

    /// <summary>
    /// Signal handlers, instance lock and log, which are needed until the process ends. If they were released earlier, a second
    /// signal or a second copy of the game could damage the last save.
    /// </summary>
    static readonly List<IDisposable> held = [];

    static int Main(string[] arguments)
    {
        WindowSystem.AttachToShell();
        Log.Written += ShowProblem;
        var name = arguments.FirstOrDefault() ?? FindGame(Path.GetFileNameWithoutExtension(Environment.ProcessPath)) ?? DefaultGame;
        if (FindGame(name) is not { } game)
            return Refuse($"There is no game \"{name}\". Known games: {string.Join(", ", ContentFolder.Games)}.");
        var assembly = ContentFolder.AssemblyOf(game);
        if (!File.Exists(Path.Combine(AppContext.BaseDirectory, assembly + ".dll")))
            return Refuse($"The game \"{game}\" has no project. It belongs in src/Games/{assembly}/{assembly}.csproj.");
        var trial = arguments is [_, "--scene", var file] ? Path.GetFullPath(file) : null;
        if (trial != null && !File.Exists(trial)) return Refuse($"There is no scene {trial}");
        if (WindowSystem.FindMissingLibrary() is { } missing) return Refuse(missing);

        var folder = DataFolder.PathFor(trial == null ? game : $"{game}-trial");
        if (DataFolder.FindAccessError(folder) is { } obstacle) return Refuse($"The game can't save in {folder}, so it does not start. {obstacle}");
        if (InstanceLock.TryTake(folder) is not { } instance) return Refuse($"{game} is already running.");

        var log = new LogFile(folder);
        held.AddRange([instance, log, .. endingSignals.Select(signal => PosixSignalRegistration.Create(signal, Quit))]);
        AppDomain.CurrentDomain.UnhandledException += (_, error) => Environment.Exit(Fail(log, (Exception)error.ExceptionObject));
        try
        {
            DataFolder.Current = new DataFolder(folder, inBackground: true);
            AppDomain.CurrentDomain.ProcessExit += (_, _) => FinishSaving();
            Run(game, trial);
            return 0;
        }
        catch (Exception error) { return Fail(log, error); }
    }

    /// <summary>Returns the game with this name, or null. Ignores upper and lower case.</summary>
    static string? FindGame(string? name) => ContentFolder.Games.FirstOrDefault(game => game.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Opens the game's window and runs the frame loop until it ends.</summary>
    /// <param name="trial">Path of a scene file to open instead of the first scene, or null. Its folder takes precedence over the game's content.</param>
    static void Run(string game, string? trial)
    {
        if (trial != null) Resources.Mount(new FolderRoot(Path.GetDirectoryName(trial)!));
        ContentFolder.Mount(game);
        Log.Info($"{game} {Device.Version} on {Device.Platform}, {Device.Processor}");
        var scene = Path.GetFileNameWithoutExtension(trial) ?? FirstScene;
        PictureCache.Open(DataFolder.PathFor("cache"));
        GameWindow.Run(WindowOptions.OfGame(), start: () => Scene.Load(scene), read: () => Read(scene));
    }

    /// <summary>Reads a scene and the services that it needs at once. That takes about as long as the window takes to open.</summary>
    static void Read(string scene)
    {
        Resources.Load<Template>(scene);
        Resources.LoadAll<Template>(Services);
    }

    /// <summary>Asks the frame loop to end when the system ends the program. Never returns, since Windows would then end the program before the last save.</summary>
    static void Quit(PosixSignalContext signal)
    {
        Device.QuitRequested = true;
        Thread.Sleep(Timeout.Infinite);
    }

    /// <summary>
    /// Waits until all saved data is on the disk. The runtime calls this however the program
    /// ends: after <see cref="Main"/>, after an error or by <see cref="Environment.Exit"/>.
    /// </summary>
    static void FinishSaving()
    {
        try
        {
            DataFolder.Current.Preferences.Save();
            DataFolder.Current.FlushOrThrow();
            Log.Info("The game has saved and ended.");
        }
        catch (Exception error)
        {
            Log.Error($"The last save has failed. {error.Message}");
            Environment.ExitCode = 1;
        }
    }

    /// <summary>
    /// Prints errors and warnings. Once a JSON file could not be read, warnings and exceptions are only in the log file: most
    /// of them are consequences, and would hide the line that names the file.
    /// </summary>
    static void ShowProblem(LogLine line)
    {
        var isConsequence = Resources.HasBrokenJson && (line.Level == LogLevel.Warning || line.Exception is not (null or IOException));
        if (line.Level != LogLevel.Info && !isConsequence) Console.Error.WriteLine(line);
    }

    /// <summary>Tells why the game does not start or has failed. Returns the exit code 1.</summary>
    static int Refuse(string reason)
    {
        WindowSystem.ShowError(reason);
        return 1;
    }

    /// <summary>Logs an exception that ends the game, and where the log is. Returns the exit code 1.</summary>
    static int Fail(LogFile log, Exception error)
    {
        Log.Error(error);
        return Refuse($"The game had to end. Its log is {log.FullPath}");
    }
}
