using System.Text.Json;

namespace Engine;

/// <summary>The folder with one game's saved files. Files are named relative to it and can't lie outside.</summary>
public sealed class DataFolder
{
    const string Twin = ".twin";

    /// <summary>Longest wait for a saved file that another program holds. The game can't do without it: it would begin anew and write over the file.</summary>
    static readonly TimeSpan longestWait = TimeSpan.FromMinutes(1);

    static DataFolder? current;

    readonly AtomicFileSet files;
    readonly FileQueue? queue;
    FileDamage fileDamage;

    /// <summary>Opens the folder, or creates it.</summary>
    /// <param name="inBackground">Whether files are written by a background task. Only <see cref="Flush"/> then waits for the disk.</param>
    public DataFolder(string path, bool inBackground = false) : this(path, () => { }, inBackground) { }

    /// <summary>Opens the folder, or creates it.</summary>
    /// <param name="changed">Called after each change on the disk, so that tests can interrupt the writing there.</param>
    internal DataFolder(string path, Action changed, bool inBackground = false)
    {
        FullPath = Path.TrimEndingDirectorySeparator(Path.GetFullPath(path));
        Directory.CreateDirectory(FullPath);
        files = new AtomicFileSet(FullPath) { Changed = changed };
        if (inBackground) queue = new(files);
        files.Recover();
        Preferences = new Preferences(this);
    }

    /// <summary>The data folder of the running game. The program sets it at start; tests set their own.</summary>
    public static DataFolder Current
    {
        get => current ?? throw new InvalidOperationException("No game is running, so there is no data folder");
        set => current = value;
    }

    /// <summary>Whether <see cref="Current"/> has been set.</summary>
    public static bool HasCurrent => current != null;

    public string FullPath { get; }

    /// <summary>The player's settings and other small values, saved in this folder.</summary>
    public Preferences Preferences { get; }

    /// <summary>Returns the path of a game's data folder for the current user.</summary>
    public static string PathFor(string game) => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Vrex", game);

    /// <summary>
    /// Checks whether files can be written to a folder and its saved files can be read. A file that only
    /// lacks permission, for example after a start as another user, must not be mistaken for a damaged one.
    /// </summary>
    /// <returns>The system's error message, or null if everything is accessible.</returns>
    public static string? FindAccessError(string path)
    {
        try
        {
            Directory.CreateDirectory(path);
            foreach (var file in Directory.GetFiles(path)) AskForAccess(file);
            foreach (var file in Directory.GetFiles(path, "*.json")) AtomicFile.Read(file);
            using var trial = File.Create(Path.Combine(path, $"trial.{Environment.ProcessId}"), 0, FileOptions.DeleteOnClose);
            trial.WriteByte(0);
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return error.Message; }
    }

    /// <summary>Returns the full path of a file. Throws an exception if it lies outside the data folder.</summary>
    public string PathOf(string name)
    {
        var path = Path.GetFullPath(Path.Combine(FullPath, name));
        if (path.StartsWith(FullPath + Path.DirectorySeparatorChar, StringComparison.Ordinal)) return path;
        throw new ArgumentException($"'{name}' does not lie in the data folder");
    }

    /// <summary>Returns the text of a file.</summary>
    /// <returns>The text, or null if there is no such file.</returns>
    public string? Read(string name) => queue?.Find(name) ?? AtomicFile.Read(PathOf(name));

    /// <summary>Reads an object from a JSON file. A damaged file is renamed, so that the next save doesn't overwrite what a person could still repair.</summary>
    /// <param name="isSound">Checks whether the object is what the file should contain; null accepts any object.</param>
    /// <returns>The object, or null if the file is missing or damaged.</returns>
    public Dictionary<string, object?>? ReadObject(string name, Func<Dictionary<string, object?>, bool>? isSound = null)
    {
        try
        {
            if (FileRetry.Run(() => Read(name), longestWait) is not { } text) return null;
            var read = Json.Read(text) as Dictionary<string, object?> ?? throw new JsonException("It holds no object.");
            return isSound?.Invoke(read) != false ? read : throw new JsonException("It holds something else.");
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException && !FileRetry.IsHeld(error))
        {
            PutAside(PathOf(name), error.Message);
            return null;
        }
    }

    /// <summary>
    /// Reads an object from a JSON file saved by <see cref="WriteWithBackup"/>. If the
    /// file is missing, empty or damaged, its backup copy is used and restored.
    /// </summary>
    /// <param name="isSound">Checks whether the object is what the file should contain; null accepts any object.</param>
    /// <returns>The object, or null if both the file and its backup are missing or damaged.</returns>
    public Dictionary<string, object?>? ReadWithBackup(string name, Func<Dictionary<string, object?>, bool>? isSound = null)
    {
        if (!File.Exists(PathOf(name)) && !File.Exists(PathOf(name + Twin))) return null;
        var read = ReadObject(name, isSound);
        if (read is { Count: > 0 }) return read;
        var twin = ReadObject(name + Twin, isSound);
        if (twin is null or { Count: 0 } && read != null) return read;
        ReportDamage(twin == null ? FileDamage.Lost : FileDamage.Restored);
        if (twin != null) FileRetry.Run(() => File.Copy(PathOf(name + Twin), PathOf(name), overwrite: true));
        return twin;
    }

    /// <summary>Writes a file and a backup copy, which <see cref="ReadWithBackup"/> uses if the file is damaged. Meant for small files.</summary>
    public void WriteWithBackup(string name, string text)
    {
        Write(name, text);
        Write(name + Twin, text);
    }

    /// <summary>Remembers that a saved file was damaged, until <see cref="TakeFileDamage"/> is called.</summary>
    public void ReportDamage(FileDamage found) => fileDamage = found > fileDamage ? found : fileDamage;

    /// <summary>Returns the worst damage reported since the last call, so that the player can be told once.</summary>
    public FileDamage TakeFileDamage()
    {
        var found = fileDamage;
        fileDamage = FileDamage.None;
        return found;
    }

    /// <summary>Writes a text file, replacing the old content.</summary>
    public void Write(string name, string text)
    {
        var path = PathOf(name);
        if (queue != null)
        {
            queue.Add(new Dictionary<string, string> { [name] = text });
            return;
        }
        files.Recover();
        AtomicFile.Write(path, text);
    }

    /// <summary>Replaces several files as one step: a crash leaves either all old or all new files.</summary>
    /// <param name="texts">The new text of each file, by its name.</param>
    public void WriteAll(IReadOnlyDictionary<string, string> texts)
    {
        foreach (var name in texts.Keys) PathOf(name); // a wrong name fails here, not in the background
        if (queue != null) queue.Add(texts);
        else files.Write(texts);
    }

    /// <summary>Waits until all files are on the disk.</summary>
    public void Flush() => queue?.Flush();

    /// <summary>Waits until all files are on the disk, and throws an exception if they could not be written.</summary>
    public void FlushOrThrow()
    {
        Flush();
        if (TakeWriteError() is { } fault) throw new IOException(fault.Message, fault);
    }

    /// <summary>Returns why files could not be written in the background since the last call, or null. Failed files are written again with the next ones.</summary>
    public Exception? TakeWriteError() => queue?.TakeWriteError();

    /// <summary>Throws an exception if the user lacks permission to read and write a file.</summary>
    static void AskForAccess(string file)
    {
        try { File.OpenHandle(file, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite).Dispose(); }
        catch (IOException) { } // The game runs already, which is for the lock to say.
    }

    /// <summary>Renames a damaged file, and logs it.</summary>
    static void PutAside(string path, string reason)
    {
        var aside = $"{path}.{Clock.Now:yyyyMMdd-HHmmss}.unreadable";
        try
        {
            AtomicFile.Move(path, aside);
            Log.Error($"File '{path}' cannot be read and is kept as '{aside}'. {reason}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"File '{path}' can neither be read nor renamed. {reason} {error.Message}");
        }
    }
}

/// <summary>What happened to a damaged file: nothing was damaged, it was restored from its backup, or its content is lost.</summary>
public enum FileDamage { None, Restored, Lost }
