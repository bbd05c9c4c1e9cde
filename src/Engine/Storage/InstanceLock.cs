namespace Engine;

/// <summary>
/// Prevents two running copies of a game from writing to the same data folder. The
/// operating system releases the lock when the process ends, even after a crash.
/// </summary>
public sealed class InstanceLock : IDisposable
{
    readonly FileStream file;

    InstanceLock(FileStream file) => this.file = file;

    /// <summary>Locks a data folder for this process.</summary>
    /// <returns>The lock, or null if another process holds it.</returns>
    public static InstanceLock? TryTake(string folder)
    {
        Directory.CreateDirectory(folder);
        try
        {
            return new(FileRetry.Run(() => new FileStream(Path.Combine(folder, "running.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None)));
        }
        catch (IOException)
        {
            return null;
        }
    }

    public void Dispose() => file.Dispose();
}
