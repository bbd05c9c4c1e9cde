using SkiaSharp;

namespace Engine;

/// <summary>Keeps finished pictures on disk from one start to the next: reading them takes a fortieth of drawing them.</summary>
static class PictureCache
{
    /// <summary>Goes up when the same file would be drawn differently.</summary>
    const int Version = 1;

    const long LargestSize = 100_000_000;

    static string? folder;

    /// <summary>Starts using a folder. One that has grown large, by many sizes of the window, starts over.</summary>
    internal static void Open(string path)
    {
        folder = Path.Combine(path, $"pictures-{Version}");
        try
        {
            var files = Directory.CreateDirectory(folder).GetFiles();
            if (files.Sum(file => file.Length) <= LargestSize) return;
            foreach (var file in files) file.Delete();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            GiveUp(error);
        }
    }

    internal static bool IsOpen => folder != null;

    internal static void Close() => folder = null;

    internal static bool Read(string name, SKBitmap pixels)
    {
        if (folder == null) return false;
        var path = Path.Combine(folder, name);
        if (!File.Exists(path)) return false;
        using var codec = SKCodec.Create(path);
        return codec?.GetPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, SKCodecOptions.Default) == SKCodecResult.Success;
    }

    /// <summary>The file appears in one step, so that no half of one is ever read.</summary>
    internal static void Write(string name, SKBitmap pixels)
    {
        if (folder == null) return;
        var path = Path.Combine(folder, name);
        var draft = $"{path}.{Environment.ProcessId}.{Environment.CurrentManagedThreadId}";
        try
        {
            using (var file = File.Create(draft)) Png.Write(pixels, file);
            File.Move(draft, path, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            File.Delete(draft);
            GiveUp(error);
        }
    }

    /// <summary>Until the next start.</summary>
    static void GiveUp(Exception error)
    {
        folder = null;
        Log.Warning($"Pictures are drawn anew at each start: {error.Message}");
    }
}
