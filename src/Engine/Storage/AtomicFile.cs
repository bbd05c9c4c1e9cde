using System.Text;

namespace Engine;

/// <summary>Reads and writes text files so that a crash or power cut leaves either the old or the new content, never a part.</summary>
static class AtomicFile
{
    const string Unfinished = ".tmp";

    /// <summary>Returns the text of a file, or null if there is no such file.</summary>
    public static string? Read(string path) => File.Exists(path) ? FileRetry.Run(() => File.ReadAllText(path)) : null;

    /// <summary>Replaces the content of a file, or creates it.</summary>
    public static void Write(string path, string text)
    {
        WriteToDisk(path + Unfinished, text);
        Move(path + Unfinished, path);
    }

    /// <summary>Renames a file. Replaces the one that has the new name.</summary>
    public static void Move(string path, string target) => FileRetry.Run(() => File.Move(path, target, overwrite: true));

    /// <summary>Writes a file and waits until the disk has stored it. Without that wait, a power cut could leave an empty file after it was renamed.</summary>
    public static void WriteToDisk(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        try { Fill(path, text); }
        catch (IOException)
        {
            // An incomplete file would keep a full disk full.
            FileRetry.Run(() => File.Delete(path));
            throw;
        }
    }

    static void Fill(string path, string text)
    {
        using var file = FileRetry.Run(() => File.OpenHandle(path, FileMode.Create, FileAccess.Write));
        RandomAccess.Write(file, Encoding.UTF8.GetBytes(text), 0);
        RandomAccess.FlushToDisk(file);
    }
}
