using SkiaSharp;

namespace Engine;

/// <summary>Keeps painted pictures on disk for the next start. Reading one takes a fortieth of the time of painting it.</summary>
public static class PictureCache
{
    /// <summary>Version of the drawing code. Increase it when the same file would be painted differently.</summary>
    const int Version = 1;

    /// <summary>Size in bytes above which the cache is cleared at the next start.</summary>
    const long LargestSize = 100_000_000;

    static readonly Lock queueing = new();

    /// <summary>Background task that writes the waiting pictures. It writes one at a time, so that it never takes more than one processor core from the game.</summary>
    static Task writing = Task.CompletedTask;
    static string? folder;

    static PictureCache() => Game.Resetting += Close;

    /// <summary>Starts using a folder, until the game ends. Clears the cache if it has grown too large, for example by many window sizes.</summary>
    public static void Open(string path)
    {
        folder = Path.Combine(path, $"pictures-{Version}");
        try
        {
            var files = Directory.CreateDirectory(folder).GetFiles();
            if (files.Sum(file => file.Length) <= LargestSize) return;
            foreach (var file in files) FileRetry.Run(file.Delete);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            GiveUp(error);
        }
    }

    /// <summary>Whether painted pictures are currently read from and written to the disk.</summary>
    internal static bool IsOpen => folder != null;

    /// <summary>
    /// Stops using the cache. A picture that is half written is finished, but the waiting ones are dropped: the game ends now, and the
    /// player's last save follows.
    /// </summary>
    internal static void Close()
    {
        folder = null;
        Task.WaitAny(writing); // unlike Wait, throws no exception if the writing has failed
    }

    /// <summary>Reads a picture into a bitmap. Returns false if the cache lacks it.</summary>
    internal static bool Read(string name, SKBitmap pixels)
    {
        if (PathOf(name) is not { } path || !File.Exists(path)) return false;
        using var codec = SKCodec.Create(path);
        return codec?.GetPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, SKCodecOptions.Default) == SKCodecResult.Success;
    }

    /// <summary>Writes a copy of a picture in the background. For a large one, this takes as long as painting it.</summary>
    internal static void Write(string name, SKBitmap pixels)
    {
        if (!IsOpen) return;
        var copy = pixels.Copy();
        lock (queueing) writing = writing.ContinueWith(_ => WriteNow(name, copy), TaskScheduler.Default);
    }

    /// <summary>Writes and disposes a picture. The file is renamed when complete, so that nobody reads half of one.</summary>
    static void WriteNow(string name, SKBitmap picture)
    {
        using var pixels = picture;
        if (PathOf(name) is not { } path) return;
        var draft = $"{path}.{Environment.ProcessId}.{Environment.CurrentManagedThreadId}";
        try
        {
            using (var file = File.Create(draft)) Png.Write(pixels, file);
            AtomicFile.Move(draft, path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (File.Exists(draft)) FileRetry.Run(() => File.Delete(draft));
            GiveUp(error);
        }
    }

    /// <summary>Returns the path of a file in the cache, or null if the cache is closed. Reads the folder once, since another thread may close the cache at any time.</summary>
    static string? PathOf(string name) => folder is { } open ? Path.Combine(open, name) : null;

    /// <summary>Stops using the cache until the next start. If several threads fail at once, only the first one logs it.</summary>
    static void GiveUp(Exception error)
    {
        if (Interlocked.Exchange(ref folder, null) != null) Log.Warning($"Pictures are drawn anew at each start: {error.Message}");
    }
}
