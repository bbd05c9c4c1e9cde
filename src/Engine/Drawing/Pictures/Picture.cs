using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A picture for widgets and sprites. Painted from its file at the size in pixels at which it appears on this screen.</summary>
public sealed class Picture
{
    /// <summary>Most sizes of a picture kept in the atlas. If its size changes in every frame, one of these is stretched instead of painting another.</summary>
    const int MostSizes = 8;

    readonly IDrawing drawing;
    readonly Lazy<string> key;
    readonly List<AtlasRegion> atlasRegions = [];
    readonly Dictionary<string, Picture> derived = [];

    static Picture() => Resources.Register([".svg", ".png", ".webp", Mesh.Extension], Read, form: (picture, form) => picture.Form(form));

    Picture(string name, byte[] image)
        : this(name, SvgDrawing.IsSvg(image) ? new SvgDrawing(image) : new ImageDrawing(image),
            () => new ContentHash().Add<byte>(image).ToString())
    { }

    Picture(string name, IDrawing drawing, Func<string> key)
    {
        Name = name;
        this.drawing = drawing;
        this.key = new(key);
    }

    /// <summary>Returns a picture from the bytes of an SVG, PNG, JPEG or WebP file that is not part of the content.</summary>
    /// <param name="name">Name for error messages.</param>
    public static Picture FromImage(byte[] image, string name = "") => new(name, image);

    static Picture Of(Mesh mesh, string name)
    {
        var drawing = new MeshDrawing(mesh);
        return new(name, drawing, () => drawing.Key);
    }

    static Picture Read(ContentFile file) => file.Extension == Mesh.Extension ? Of(ModelParser.Read(file), file.Path) : new(file.Path, file.ReadBytes());

    /// <summary>Path of the content file, with the variant if there is one.</summary>
    public string Name { get; }

    /// <summary>Share of the screen's pixels at which pictures are painted at the current quality setting.</summary>
    static float Sharpness => Display.Quality switch { Quality.Low => 0.5f, Quality.Medium => 0.75f, _ => 1 };

    /// <summary>Original size in canvas units: the view box of an SVG file, or one unit for each pixel of other files.</summary>
    public Vector2 Size => drawing.Size;

    /// <summary>Width of the nine-slice border, which keeps its shape when the picture is stretched. Stated in the file.</summary>
    public Margins Border => drawing.Border;

    /// <summary>Returns the picture's outline filled with white, which can then be tinted.</summary>
    /// <param name="rim">Canvas units by which the outline is wider than the picture on each side.</param>
    public Picture Silhouette(float rim = 0) => Derive($"silhouette{rim}", () => new Silhouette(drawing, rim, Color.White));

    /// <summary>Returns the picture in shades of grey, for example for something not available.</summary>
    public Picture Grey() => Derive("grey", () => new GreyDrawing(drawing));

    /// <summary>Returns the picture with left and right exchanged.</summary>
    public Picture Mirrored() => Derive("mirrored", () => new MirroredDrawing(drawing));

    /// <summary>Returns the picture with a dark contour, as icons have it.</summary>
    public Picture Inked() => Derive("inked", () => new InkedDrawing(drawing));

    /// <summary>Returns the picture in a colour. A mesh takes it as team colour; other pictures become a silhouette in that colour.</summary>
    internal Picture InColor(Color color) =>
        Derive($"{color.Bytes:x8}", () => drawing is MeshDrawing { Team: null } mesh ? mesh with { Team = color } : new Silhouette(drawing, 0, color));

    /// <summary>Returns the variant that a content path asks for: "mirrored", "grey", "inked" or a colour. Null if there is none of that name.</summary>
    Picture? Form(string name) => name switch
    {
        "mirrored" => Mirrored(),
        "grey" => Grey(),
        "inked" => Inked(),
        _ when Color.TryParse(name, out var color) => InColor(color),
        _ => null,
    };

    Picture Derive(string form, Func<IDrawing> draw)
    {
        if (!derived.TryGetValue(form, out var picture))
            derived[form] = picture = new($"{Name} ({form})", draw(), () => $"{key.Value}-{form}");
        return picture;
    }

    internal SKBitmap ToBitmap(int width, int height)
    {
        var pixels = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        Paint(pixels);
        return pixels;
    }

    /// <summary>Returns the picture's region in the atlas for a size in pixels. Paints the picture if needed.</summary>
    internal AtlasRegion RegionFor(Vector2 pixels)
    {
        pixels *= Sharpness;
        var width = PixelCount(pixels.X);
        var height = PixelCount(pixels.Y);
        if (Held(width, height) is { } atlasRegion) return atlasRegion;
        if (atlasRegions.Count == MostSizes) return Nearest(width, height);
        atlasRegions.Add(Atlas.Add(width, height, Paint));
        return atlasRegions[^1];
    }

    /// <summary>
    /// Paints the picture in the background while the game goes on, then puts it into the atlas. Run this as a
    /// coroutine. An error is reported when the picture is shown.
    /// </summary>
    internal IEnumerable<Wait> PaintAhead(Vector2 pixels)
    {
        var (width, height) = (PixelCount(pixels.X * Sharpness), PixelCount(pixels.Y * Sharpness));
        if (Held(width, height) != null) yield break;
        var painting = Task.Run(() => ToBitmap(width, height));
        do yield return Wait.NextFrame; while (!painting.IsCompleted);
        if (painting.IsFaulted) yield break;
        if (Held(width, height) == null && atlasRegions.Count < MostSizes) atlasRegions.Add(Atlas.AddPainted(painting.Result));
        else painting.Result.Dispose();
    }

    /// <summary>Returns the region for an exact size, or null if the atlas has none.</summary>
    AtlasRegion? Held(int width, int height)
    {
        if (atlasRegions.Count > 0 && !Atlas.Holds(atlasRegions[0])) atlasRegions.Clear();
        foreach (var atlasRegion in atlasRegions)
            if (atlasRegion.Width == width && atlasRegion.Height == height) return atlasRegion;
        return null;
    }

    /// <summary>
    /// Draws the picture once in the background without showing it. The first drawing after a start takes a tenth of a
    /// second, which would otherwise delay a frame.
    /// </summary>
    internal void WarmUp()
    {
        if (!PictureCache.IsOpen) return;
        Task.Run(() =>
        {
            using var pixel = new SKBitmap(1, 1);
            using var canvas = new SKCanvas(pixel);
            drawing.Draw(canvas);
        });
    }

    string FileFor(int width, int height) => $"{key.Value}-{width}x{height}";

    /// <summary>Returns the region nearest in size. Kept apart from <see cref="RegionFor"/>, which would otherwise allocate memory at each call.</summary>
    AtlasRegion Nearest(int width, int height) =>
        atlasRegions.MinBy(atlasRegion => Math.Abs(atlasRegion.Width - width) + Math.Abs(atlasRegion.Height - height));

    /// <summary>Rounds a length up to whole pixels, so that no gap appears between neighbours. Ignores tiny excesses by rounding errors.</summary>
    static int PixelCount(float length) => Math.Clamp((int)MathF.Ceiling(length - 0.01f), 1, Atlas.LargestSize);

    void Paint(SKBitmap pixels)
    {
        var file = FileFor(pixels.Width, pixels.Height);
        if (PictureCache.Read(file, pixels)) return;
        try
        {
            using var canvas = new SKCanvas(pixels);
            canvas.Clear(); // a damaged file in the cache leaves a part of its picture
            canvas.Scale(pixels.Width / Size.X, pixels.Height / Size.Y);
            drawing.Draw(canvas);
        }
        catch (Exception error) { throw new InvalidDataException($"{Name}: {error.Message}", error); }
        PictureCache.Write(file, pixels);
    }
}
