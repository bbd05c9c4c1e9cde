using System.Globalization;
using System.Numerics;
using System.Xml;
using SkiaSharp;
using Svg.Skia;

namespace Engine;

/// <summary>
/// Picture from an SVG file. Its view box gives the size in canvas units, and the attribute "data-border" the border's
/// widths: left, top, right, bottom. The rest of the file is read only when needed, since pictures mostly come from the
/// cache.
/// </summary>
sealed class SvgDrawing : IDrawing
{
    readonly Lazy<SKPicture> picture;

    internal SvgDrawing(byte[] text)
    {
        using var reader = XmlReader.Create(new MemoryStream(text));
        reader.MoveToContent();
        var box = Numbers(reader, "viewBox") ?? throw new InvalidDataException("the picture needs a \"viewBox\" of four numbers.");
        Size = new(box[2], box[3]);
        if (Numbers(reader, "data-border") is [var left, var top, var right, var bottom]) Border = new(left, top, right, bottom);
        picture = new(() => Parse(text));
    }

    public Vector2 Size { get; }
    public Margins Border { get; }

    internal static bool IsSvg(ReadOnlySpan<byte> file) => file.TrimStart("\uFEFF \r\n\t"u8) is [(byte)'<', ..];

    public void Draw(SKCanvas canvas)
    {
        var bounds = picture.Value.CullRect;
        canvas.Scale(Size.X / bounds.Width, Size.Y / bounds.Height);
        canvas.DrawPicture(picture.Value);
    }

    static SKPicture Parse(byte[] text)
    {
        MemoryTrimmer.CountPicture();
        // Not disposed: that would also dispose the picture.
        var svg = new SKSvg();
        return svg.Load(new MemoryStream(text)) ?? throw new InvalidDataException("the picture shows nothing.");
    }

    static float[]? Numbers(XmlReader reader, string attribute)
    {
        var words = reader.GetAttribute(attribute)?.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        if (words?.Length != 4) return null;
        return [.. words.Select(word => float.Parse(word, CultureInfo.InvariantCulture))];
    }
}
