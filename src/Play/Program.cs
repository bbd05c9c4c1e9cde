using System.Runtime.InteropServices;
using Engine;

namespace Play;

/// <summary>Runs one game until its window closes or the system asks the program to end.</summary>
static class Program
{
    const string UsualGame = "merge", FirstScene = "scenes/start";

    static int Main(string[] arguments)
    {
        Log.Written += ShowError;
        var game = arguments.FirstOrDefault(UsualGame);
        var trial = arguments is [_, "--scene", var file] ? Path.GetFullPath(file) : null;
        if (!ContentFolder.Games.Contains(game)) return Refuse($"There is no game \"{game}\". Known games: {string.Join(", ", ContentFolder.Games)}.");
        if (Screen.Missing() is { } missing) return Refuse(missing);

        var folder = DataFolder.PathFor(trial == null ? game : $"{game}-trial");
        if (DataFolder.Obstacle(folder) is { } obstacle) return Refuse($"The game can't save in {folder}, so it does not start. {obstacle}");
        using var instance = InstanceLock.TryTake(folder);
        if (instance == null) return Refuse($"{game} is already running.");

        using var log = new LogFile(folder);
        AppDomain.CurrentDomain.UnhandledException += (_, error) => End(log, (Exception)error.ExceptionObject);
        DataFolder.Current = new DataFolder(folder, inBackground: true);
        Run(game, trial);
        return Save();
    }

    /// <param name="trial">A scene file to open in place of the first. It has saves of its own, and what lies beside it is found first.</param>
    static void Run(string game, string? trial)
    {
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
        using var closedTerminal = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Quit);
        if (trial != null) Resources.Mount(new FolderRoot(Path.GetDirectoryName(trial)!));
        ContentFolder.Mount(game);
        Log.Info($"{game} {Device.Version} on {Device.Platform}, {Device.Processor}");
        var scene = Path.GetFileNameWithoutExtension(trial) ?? FirstScene;
        GameWindow.Run(WindowOptions.OfGame(), start: () => Scene.Load(scene), read: () => Resources.Load<Template>(scene));
    }

    /// <summary>The frame loop ends by itself, so that the game can save and close.</summary>
    static void Quit(PosixSignalContext signal)
    {
        signal.Cancel = true;
        Device.QuitRequested = true;
    }

    /// <summary>What has changed since the game itself has saved.</summary>
    static int Save()
    {
        try
        {
            DataFolder.Current.Preferences.Save();
            DataFolder.Current.Confirm();
            return 0;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return Refuse($"The last settings could not be saved. {error.Message}"); }
    }

    static void ShowError(LogLine line)
    {
        if (line.Level == LogLevel.Error) Console.Error.WriteLine(line);
    }

    static int Refuse(string reason)
    {
        Log.Error(reason);
        return 1;
    }

    static void End(LogFile log, Exception error)
    {
        Log.Error(error);
        if (DataFolder.IsThere) DataFolder.Current.Finish();
        Environment.Exit(Refuse($"The game had to end. Its log is {log.FullPath}"));
    }
}
