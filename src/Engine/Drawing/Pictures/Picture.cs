using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A picture that widgets show: drawn from its file at the size at which it appears on this screen.</summary>
public sealed class Picture
{
    /// <summary>Where an area changes its size in every frame, one of these is stretched instead of yet another one drawn.</summary>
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

    /// <summary>A picture that comes from elsewhere than the content, as the bytes of an SVG, PNG, JPEG or WebP file.</summary>
    public static Picture FromImage(byte[] image, string name = "") => new(name, image);

    static Picture Of(Mesh mesh, string name)
    {
        var drawing = new MeshDrawing(mesh);
        return new(name, drawing, () => drawing.Key);
    }

    static Picture Read(ContentFile file) => file.Extension == Mesh.Extension ? Of(ModelParser.Read(file), file.Path) : new(file.Path, file.ReadBytes());

    public string Name { get; }

    /// <summary>The share of the screen's pixels for which pictures are drawn.</summary>
    static float Sharpness => Display.Quality switch { Quality.Low => 0.5f, Quality.Medium => 0.75f, _ => 1 };

    /// <summary>Its own size in canvas units: that of an SVG's view box, or one for each pixel of other files.</summary>
    public Vector2 Size => drawing.Size;

    /// <summary>The border that keeps its shape when the picture is stretched, as its file states it.</summary>
    public Margins Border => drawing.Border;

    /// <summary>Its outline filled with white, to be tinted; wider than the picture by the rim.</summary>
    public Picture Silhouette(float rim = 0) => Derive($"silhouette{rim}", () => new Silhouette(drawing, rim, Color.White));

    /// <summary>Without its colours, for what is not to be had.</summary>
    public Picture Grey() => Derive("grey", () => new GreyDrawing(drawing));

    /// <summary>As it looks to somebody on the other side.</summary>
    public Picture Mirrored() => Derive("mirrored", () => new MirroredDrawing(drawing));

    /// <summary>With a contour of ink, as icons have it.</summary>
    public Picture Inked() => Derive("inked", () => new InkedDrawing(drawing));

    /// <summary>A mesh that has no team yet takes the colour as that of its team; all else becomes its outline, filled with it.</summary>
    internal Picture InColor(Color color) =>
        Derive($"{color.Bytes:x8}", () => drawing is MeshDrawing { Team: null } mesh ? mesh with { Team = color } : new Silhouette(drawing, 0, color));

    /// <summary>The form that a path names: "mirrored", "grey", "inked", or a colour.</summary>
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

    /// <summary>The picture in the atlas, made for that many pixels.</summary>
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

    /// <summary>Paints it on a worker while the game goes on, and then puts it into the atlas. One that fails is reported when it is shown.</summary>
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

    AtlasRegion? Held(int width, int height)
    {
        if (atlasRegions.Count > 0 && !Atlas.Holds(atlasRegions[0])) atlasRegions.Clear();
        foreach (var atlasRegion in atlasRegions)
            if (atlasRegion.Width == width && atlasRegion.Height == height) return atlasRegion;
        return null;
    }

    /// <summary>Draws it in the background, for nobody: the first drawing of a run takes a tenth of a second, and with a full cache it comes at any moment.</summary>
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

    /// <summary>Apart from the search for a region, which would leave garbage for this one's sake each time.</summary>
    AtlasRegion Nearest(int width, int height) =>
        atlasRegions.MinBy(atlasRegion => Math.Abs(atlasRegion.Width - width) + Math.Abs(atlasRegion.Height - height));

    /// <summary>Rounded up, so that no gap opens between neighbours; a hair above a whole number is the fault of the calculation.</summary>
    static int PixelCount(float length) => Math.Clamp((int)MathF.Ceiling(length - 0.01f), 1, Atlas.LargestSize);

    void Paint(SKBitmap pixels)
    {
        var file = FileFor(pixels.Width, pixels.Height);
        if (PictureCache.Read(file, pixels)) return;
        try
        {
            using var canvas = new SKCanvas(pixels);
            canvas.Scale(pixels.Width / Size.X, pixels.Height / Size.Y);
            drawing.Draw(canvas);
        }
        catch (Exception error) { throw new InvalidDataException($"{Name}: {error.Message}", error); }
        PictureCache.Write(file, pixels);
    }
}
