using System.Reflection;

namespace Engine;

/// <summary>
/// A file of the Inter font in memory. The font's package contains all weights in
/// one bundle, which starts with a table of their names and positions.
/// </summary>
readonly unsafe record struct FontFile(nint Data, int Length)
{
    const string Package = "Avalonia.Fonts.Inter.dll", Bundle = "!AvaloniaResources";

    internal static FontFile Find(string name)
    {
        var package = Assembly.LoadFrom(Path.Combine(AppContext.BaseDirectory, Package));
        // The stream points to the loaded assembly itself, which never moves, so nothing needs to be copied.
        var stream = (UnmanagedMemoryStream)package.GetManifestResourceStream(Bundle)!;
        var start = stream.PositionPointer;
        using var reader = new BinaryReader(stream);
        var files = start + sizeof(int) + reader.ReadInt32();
        reader.ReadInt32(); // the table's version
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var path = reader.ReadString();
            var (offset, length) = (reader.ReadInt32(), reader.ReadInt32());
            if (path.EndsWith($"/{name}.ttf", StringComparison.Ordinal)) return new((nint)(files + offset), length);
        }
        throw new FileNotFoundException($"{Package} has no font \"{name}\".");
    }
}
