using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Texture pages that hold all pictures and letters shown on the screen, each at its size in pixels. Few textures mean
/// few draw calls. Also works without a window; a window copies what has changed.
/// </summary>
static class Atlas
{
    /// <summary>Width and height of a full page in pixels. A narrow page is half as wide, and may be twice as high.</summary>
    internal const int PageSize = 4096;

    /// <summary>Largest width and height of a picture in pixels.</summary>
    internal const int LargestSize = PageSize - 2 * AtlasPage.Gap;

    /// <summary>Side length of the white patch in pixels. It is larger than needed so that neighbours do not show when it is stretched.</summary>
    const int WhiteSize = 8;

    /// <summary>Number of pages kept once pictures are painted ahead. They need room beside those shown, or the atlas would be cleared.</summary>
    const int PagesWhenPaintingAhead = 3;

    static readonly List<AtlasPage> pages = [];
    static readonly List<(AtlasRegion Region, Action<SKBitmap> Paint)> unpainted = [];

    /// <summary>Number of the current generation of regions. Grows each time the atlas is cleared, which makes older regions invalid.</summary>
    static int generation = 1;

    /// <summary>Number of pages above which the atlas is cleared. A screen needs fewer, so the rest is mostly out of use.</summary>
    static int pagesToKeep = 2;
    static int framesSinceEmpty;

    internal static IReadOnlyList<AtlasPage> Pages => pages;

    /// <summary>A white patch, for plain areas of one colour.</summary>
    internal static AtlasRegion White => Holds(white) ? white : white = Add(WhiteSize, WhiteSize, static pixels => pixels.Erase(SKColors.White));
    static AtlasRegion white;

    /// <summary>Whether a region is still valid. Clearing the atlas makes all regions invalid, and the default region never is valid.</summary>
    internal static bool Holds(AtlasRegion atlasRegion) => atlasRegion.Generation == generation;

    /// <summary>Adds a picture that was painted in the background.</summary>
    internal static AtlasRegion AddPainted(SKBitmap bitmap)
    {
        var atlasRegion = Reserve(bitmap.Width, bitmap.Height);
        pages[atlasRegion.Page].Changes.Add((atlasRegion, bitmap));
        pagesToKeep = Math.Max(pagesToKeep, PagesWhenPaintingAhead);
        return atlasRegion;
    }

    /// <summary>Reserves room for a picture and returns its region. All new pictures of a frame are painted later, on all processor cores.</summary>
    internal static AtlasRegion Add(int width, int height, Action<SKBitmap> paint)
    {
        var atlasRegion = Reserve(width, height);
        unpainted.Add((atlasRegion, paint));
        return atlasRegion;
    }

    /// <summary>Paints all new pictures, however long it takes. A late frame goes unnoticed, missing pictures do not.</summary>
    internal static void Paint()
    {
        if (unpainted.Count == 0) return;
        var jobs = unpainted.ToArray();
        unpainted.Clear();
        var pictures = Array.ConvertAll(jobs, job => new SKBitmap(new(job.Region.Width, job.Region.Height, SKColorType.Rgba8888, SKAlphaType.Premul), SKBitmapAllocFlags.ZeroPixels));
        for (var i = 0; i < jobs.Length; i++) pages[jobs[i].Region.Page].Changes.Add((jobs[i].Region, pictures[i]));
        var errors = new ConcurrentQueue<Exception>();
        Parallel.For(0, jobs.Length, i =>
        {
            try { jobs[i].Paint(pictures[i]); }
            catch (Exception error) { errors.Enqueue(error); }
        });
        foreach (var error in errors) Log.Error(error);
        // The library would keep up to 100 MB of intermediate results that are not needed again.
        SKGraphics.PurgeResourceCache();
    }

    /// <summary>Clears the atlas if it has too many pages, unless a single frame needs them all. Called after each frame.</summary>
    internal static void ClearIfFull()
    {
        framesSinceEmpty++;
        if (pages.Count <= pagesToKeep) return;
        if (framesSinceEmpty == 1) pagesToKeep = pages.Count;
        else Empty();
    }

    /// <summary>Clears the atlas and makes all regions invalid. May only be called between frames.</summary>
    internal static void Empty()
    {
        generation++;
        framesSinceEmpty = 0;
        unpainted.Clear();
        foreach (var page in pages) page.DropChanges();
        pages.Clear();
    }

    static AtlasRegion Reserve(int width, int height)
    {
        for (var i = 0; i < pages.Count; i++)
            if (pages[i].Reserve(width, height) is var (x, y)) return new(i, x, y, width, height, generation);
        if (Math.Max(width, height) > LargestSize) throw new ArgumentException($"{width} x {height} pixels are too many for the atlas.");
        var isNarrow = Math.Max(width, Display.WindowSize.X) < PageSize / 2 - 2 * AtlasPage.Gap;
        pages.Add(new AtlasPage(isNarrow ? PageSize / 2 : PageSize));
        return Reserve(width, height);
    }
}

/// <summary>Rectangle of a picture in the atlas. Valid until the atlas is cleared.</summary>
/// <param name="X">Left edge in pixels.</param>
/// <param name="Y">Upper edge in pixels.</param>
/// <param name="Generation">State of the atlas for which the region is valid.</param>
readonly record struct AtlasRegion(int Page, int X, int Y, int Width, int Height, int Generation)
{
    /// <summary>Converts a position in the picture, from (0, 0) at the lower left to (1, 1), to texture coordinates of the page.</summary>
    internal Vector2 TextureAt(Vector2 place) =>
        new Vector2(X + place.X * Width, Y + (1 - place.Y) * Height) / Atlas.PageSize;
}
