using System.Runtime.InteropServices;
using Engine;

namespace Play;

/// <summary>Runs one game until its window closes or the system asks the program to end.</summary>
static class Program
{
    const string UsualGame = "merge", FirstScene = "scenes/start";

    static readonly PosixSignal[] endingSignals = [PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP, PosixSignal.SIGQUIT];

    /// <summary>What is kept until the process is gone. Released earlier, a second signal or a second copy of the game could spoil the last save.</summary>
    static readonly List<IDisposable> held = [];

    static int Main(string[] arguments)
    {
        Log.Written += ShowError;
        var game = arguments.FirstOrDefault(UsualGame);
        var trial = arguments is [_, "--scene", var file] ? Path.GetFullPath(file) : null;
        if (!ContentFolder.Games.Contains(game)) return Refuse($"There is no game \"{game}\". Known games: {string.Join(", ", ContentFolder.Games)}.");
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

    /// <param name="trial">A scene file to open in place of the first. It has saves of its own, and what lies beside it is found first.</param>
    static void Run(string game, string? trial)
    {
        if (trial != null) Resources.Mount(new FolderRoot(Path.GetDirectoryName(trial)!));
        ContentFolder.Mount(game);
        Log.Info($"{game} {Device.Version} on {Device.Platform}, {Device.Processor}");
        var scene = Path.GetFileNameWithoutExtension(trial) ?? FirstScene;
        GameWindow.Run(WindowOptions.OfGame(), start: () => Scene.Load(scene), read: () => Resources.Load<Template>(scene));
    }

    /// <summary>Lets the frame loop end. Never returns: Windows would end the program at once, before the last save.</summary>
    static void Quit(PosixSignalContext signal)
    {
        Device.QuitRequested = true;
        Thread.Sleep(Timeout.Infinite);
    }

    /// <summary>
    /// Waits until all that was saved is on the disk. The runtime calls this however the program ends, be it with
    /// <see cref="Main"/>, an error or <see cref="Environment.Exit"/>, so nobody else has to wait.
    /// </summary>
    static void FinishSaving()
    {
        try
        {
            DataFolder.Current.Preferences.Save();
            DataFolder.Current.FlushOrThrow();
            Log.Info("The game has saved and ended.");
        }
        catch (Exception error) { Environment.ExitCode = Refuse($"The last save has failed. {error.Message}"); }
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

    static int Fail(LogFile log, Exception error)
    {
        Log.Error(error);
        return Refuse($"The game had to end. Its log is {log.FullPath}");
    }
}
