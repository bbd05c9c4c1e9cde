using System.Text.Json;

namespace Engine;

/// <summary>The folder that keeps what one game saves. Files are named relative to it; none can lie outside.</summary>
public sealed class DataFolder
{
    const string Twin = ".twin";

    static DataFolder? current;

    readonly AtomicFileSet files;
    readonly FileQueue? queue;
    FileDamage fileDamage;

    /// <param name="inBackground">The game does not wait for the disk, but in <see cref="Flush"/>.</param>
    public DataFolder(string path, bool inBackground = false) : this(path, () => { }, inBackground) { }

    /// <param name="changed">Called after each change on the disk, so that a test can stop there.</param>
    internal DataFolder(string path, Action changed, bool inBackground = false)
    {
        FullPath = Path.TrimEndingDirectorySeparator(Path.GetFullPath(path));
        Directory.CreateDirectory(FullPath);
        files = new AtomicFileSet(FullPath) { Changed = changed };
        if (inBackground) queue = new(files);
        files.Recover();
        Preferences = new Preferences(this);
    }

    /// <summary>That of the running game. The program sets it at start, a test to a folder of its own.</summary>
    public static DataFolder Current
    {
        get => current ?? throw new InvalidOperationException("No game is running, so there is no data folder");
        set => current = value;
    }

    /// <summary>Whether there is a current one.</summary>
    public static bool HasCurrent => current != null;

    public string FullPath { get; }

    public Preferences Preferences { get; }

    /// <summary>Where a game's folder lies for this user.</summary>
    public static string PathFor(string game) => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Vrex", game);

    /// <summary>
    /// Tries whether files can be kept at that path, and those that are there be read: one that can't for the moment, as after
    /// a start as another user, must not be taken for a damaged one.
    /// </summary>
    /// <returns>What stands in the way, or null.</returns>
    public static string? FindAccessError(string path)
    {
        try
        {
            Directory.CreateDirectory(path);
            foreach (var file in Directory.GetFiles(path)) AskForAccess(file);
            foreach (var file in Directory.GetFiles(path, "*.json")) File.ReadAllBytes(file);
            using var trial = File.Create(Path.Combine(path, $"trial.{Environment.ProcessId}"), 0, FileOptions.DeleteOnClose);
            trial.WriteByte(0);
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return error.Message; }
    }

    public string PathOf(string name)
    {
        var path = Path.GetFullPath(Path.Combine(FullPath, name));
        if (path.StartsWith(FullPath + Path.DirectorySeparatorChar, StringComparison.Ordinal)) return path;
        throw new ArgumentException($"'{name}' does not lie in the data folder");
    }

    /// <returns>Null when there is no such file.</returns>
    public string? Read(string name) => queue?.Find(name) ?? AtomicFile.Read(PathOf(name));

    /// <summary>
    /// Reads what a JSON file holds. One that holds no object gets another name: the next save must not destroy what a
    /// person could still repair.
    /// </summary>
    /// <param name="isSound">Says whether the object is what the file should hold.</param>
    /// <returns>Null when there is no such file, or none that can be read.</returns>
    public Dictionary<string, object?>? ReadObject(string name, Func<Dictionary<string, object?>, bool>? isSound = null)
    {
        try
        {
            if (Read(name) is not { } text) return null;
            var read = Json.Read(text) as Dictionary<string, object?> ?? throw new JsonException("It holds no object.");
            return isSound?.Invoke(read) != false ? read : throw new JsonException("It holds something else.");
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            PutAside(PathOf(name), error.Message);
            return null;
        }
    }

    /// <summary>As <see cref="ReadObject"/>, for what <see cref="WriteWithBackup"/> has written: the twin steps in for a file that is damaged, emptied or gone.</summary>
    public Dictionary<string, object?>? ReadWithBackup(string name, Func<Dictionary<string, object?>, bool>? isSound = null)
    {
        if (!File.Exists(PathOf(name)) && !File.Exists(PathOf(name + Twin))) return null;
        var read = ReadObject(name, isSound);
        if (read is { Count: > 0 }) return read;
        var twin = ReadObject(name + Twin, isSound);
        if (twin is null or { Count: 0 } && read != null) return read;
        ReportDamage(twin == null ? FileDamage.Lost : FileDamage.Restored);
        if (twin != null) File.Copy(PathOf(name + Twin), PathOf(name), overwrite: true);
        return twin;
    }

    /// <summary>For a small file that stands alone.</summary>
    public void WriteWithBackup(string name, string text)
    {
        Write(name, text);
        Write(name + Twin, text);
    }

    public void ReportDamage(FileDamage found) => fileDamage = found > fileDamage ? found : fileDamage;

    /// <summary>The worst that was reported since the last call, for whoever tells the player.</summary>
    public FileDamage TakeFileDamage()
    {
        var found = fileDamage;
        fileDamage = FileDamage.None;
        return found;
    }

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

    /// <summary>Replaces all these files in one step: a crash leaves all as they were, or all as they were to become.</summary>
    /// <param name="texts">The new text of each file by its name.</param>
    public void WriteAll(IReadOnlyDictionary<string, string> texts)
    {
        foreach (var name in texts.Keys) PathOf(name); // a wrong name fails here, not in the background
        if (queue != null) queue.Add(texts);
        else files.Write(texts);
    }

    /// <summary>Waits until everything is on the disk.</summary>
    public void Flush() => queue?.Flush();

    /// <summary>For what must not go on before it is on the disk.</summary>
    /// <exception cref="IOException">It could not be written. It is still tried again with the next files.</exception>
    public void FlushOrThrow()
    {
        Flush();
        if (TakeWriteError() is { } fault) throw new IOException(fault.Message, fault);
    }

    /// <summary>Why files could not be written in the background, if nobody has asked yet. They are tried again with the next ones.</summary>
    public Exception? TakeWriteError() => queue?.TakeWriteError();

    static void AskForAccess(string file)
    {
        try { File.OpenHandle(file, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite).Dispose(); }
        catch (IOException) { } // The game runs already, which is for the lock to say.
    }

    static void PutAside(string path, string reason)
    {
        var aside = $"{path}.{Clock.Now:yyyyMMdd-HHmmss}.unreadable";
        try
        {
            File.Move(path, aside, overwrite: true);
            Log.Error($"File '{path}' cannot be read and is kept as '{aside}'. {reason}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"File '{path}' can neither be read nor renamed. {reason} {error.Message}");
        }
    }
}

/// <summary>What has become of saved files that could not be read.</summary>
public enum FileDamage { None, Restored, Lost }
