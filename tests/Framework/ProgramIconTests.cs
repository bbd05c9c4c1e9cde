using SkiaSharp;

namespace Framework.Tests;

/// <summary>Checks the icons of the programs for Windows.</summary>
public class ProgramIconTests
{
    /// <summary>Widths in pixels at which Windows shows icons. It scales the largest one for all others.</summary>
    static readonly int[] sizes = [256, 48, 32, 16];

    /// <summary>A missing or outdated icon is drawn anew, and only has to be committed.</summary>
    [Fact]
    public void EachProgramHasTheIconOfItsGamesWindow()
    {
        var drawn =
            from picture in Directory.GetFiles(ContentFolder.FullPath, "icon.svg", SearchOption.AllDirectories)
            let game = ContentFolder.AssemblyOf(Path.GetFileName(Path.GetDirectoryName(picture)!))
            let icon = Path.Combine(ContentFolder.FullPath, $"../src/Games/{game}/{game}.ico")
            where !File.Exists(icon) || !Shows(icon, Picture.FromImage(File.ReadAllBytes(picture)))
            select Draw(Picture.FromImage(File.ReadAllBytes(picture)), icon);
        Assert.Empty(drawn.ToList());
    }

    /// <summary>Whether an icon looks like a picture. Another machine can draw single pixels a little differently.</summary>
    static bool Shows(string icon, Picture picture)
    {
        using var expected = picture.ToBitmap(sizes[0], sizes[0]);
        using var pixels = SKBitmap.Decode(icon, expected.Info);
        return pixels.Bytes.Zip(expected.Bytes, (one, other) => Math.Abs(one - other)).Average() < 1;
    }

    /// <summary>Writes an icon file. Returns its path.</summary>
    static string Draw(Picture picture, string path)
    {
        var images = Array.ConvertAll(sizes, size => PngOf(picture, size));
        using var file = new BinaryWriter(File.Create(path));
        const int HeaderSize = 6, EntrySize = 16;
        const short Icon = 1, Planes = 1, BitsOfPixel = 32;
        foreach (var value in new short[] { 0, Icon, (short)sizes.Length }) file.Write(value);
        var start = HeaderSize + EntrySize * sizes.Length;
        foreach (var (size, image) in sizes.Zip(images))
        {
            // A width and height of 256 are written as 0. The third and fourth byte are only used by icons with a palette.
            file.Write([(byte)size, (byte)size, 0, 0]);
            file.Write(Planes);
            file.Write(BitsOfPixel);
            file.Write(image.Length);
            file.Write(start);
            start += image.Length;
        }
        foreach (var image in images) file.Write(image);
        return path;
    }

    static byte[] PngOf(Picture picture, int size)
    {
        using var pixels = picture.ToBitmap(size, size);
        using var file = pixels.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }
}
