using System.Diagnostics;

namespace Engine;

/// <summary>
/// Repeats the opening, moving or deleting of a file while another program holds it. On Windows, virus scanners and programs
/// that copy files to a server often do so for a moment.
/// </summary>
public static class FileRetry
{
    /// <summary>Pause between two tries, in milliseconds.</summary>
    const int Pause = 20;

    static readonly TimeSpan usualLimit = TimeSpan.FromSeconds(1);

    /// <summary>Numbers of the errors that mean that another program holds the file: two on Windows, then Linux and macOS.</summary>
    static readonly int[] heldErrors = [32, 33, 11, 35];

    /// <summary>Runs an action on a file. Throws its exception if the file is still held after a second.</summary>
    public static void Run(Action action) => Run(() =>
    {
        action();
        return true;
    });

    /// <summary>Returns the result of an action on a file. Throws its exception if the file is still held when the time is over.</summary>
    /// <param name="limit">Longest time for which the action is repeated. A second if not given.</param>
    public static T Run<T>(Func<T> action, TimeSpan? limit = null)
    {
        for (var start = Stopwatch.GetTimestamp(); ; Thread.Sleep(Pause))
            try { return action(); }
            catch (Exception error) when (IsHeld(error) && Stopwatch.GetElapsedTime(start) < (limit ?? usualLimit)) { }
    }

    /// <summary>Whether an error can mean that another program holds the file. Windows then also refuses access, for example to replace the file.</summary>
    internal static bool IsHeld(Exception error) =>
        error is IOException && heldErrors.Contains(error.HResult & 0xFFFF) || error is UnauthorizedAccessException && OperatingSystem.IsWindows();
}
