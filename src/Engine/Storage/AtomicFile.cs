using System.Text;

namespace Engine;

/// <summary>Whole text files that a crash or a power cut leaves either as they were or as they were to become.</summary>
static class AtomicFile
{
    const string Unfinished = ".tmp";

    public static string? Read(string path) => File.Exists(path) ? File.ReadAllText(path) : null;

    public static void Write(string path, string text)
    {
        WriteToDisk(path + Unfinished, text);
        File.Move(path + Unfinished, path, overwrite: true);
    }

    /// <summary>Without the flush a power cut could leave the new name on an empty file.</summary>
    public static void WriteToDisk(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        try { Fill(path, text); }
        catch (IOException)
        {
            // What is left of it would keep a full disk full.
            File.Delete(path);
            throw;
        }
    }

    static void Fill(string path, string text)
    {
        using var file = File.OpenHandle(path, FileMode.Create, FileAccess.Write);
        RandomAccess.Write(file, Encoding.UTF8.GetBytes(text), 0);
        RandomAccess.FlushToDisk(file);
    }
}
