using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Holds every picture and letter that the screen shows, at its size in pixels, so that a frame needs few draw calls.
/// It works without a window too: the window takes over what has changed.
/// </summary>
static class Atlas
{
    internal const int PageSize = 4096;
    internal const int LargestSize = PageSize - 2 * AtlasPage.Gap;

    /// <summary>Clear margins around the white pixels keep neighbours out when they are stretched.</summary>
    const int WhiteSize = 8;

    /// <summary>What is to come needs room beside what is shown, or it would make the atlas start over.</summary>
    const int PagesWhenPaintingAhead = 3;

    static readonly List<AtlasPage> pages = [];
    static readonly List<(AtlasRegion Region, Action<SKBitmap> Paint)> unpainted = [];
    static int filling = 1;

    /// <summary>More than a screen full of things needs: beyond it the atlas mostly holds what nobody looks at any more.</summary>
    static int pagesToKeep = 2;
    static int framesSinceEmpty;

    internal static IReadOnlyList<AtlasPage> Pages => pages;

    /// <summary>A white patch, for plain areas of one colour.</summary>
    internal static AtlasRegion White => Holds(white) ? white : white = Add(WhiteSize, WhiteSize, static pixels => pixels.Erase(SKColors.White));
    static AtlasRegion white;

    /// <summary>Whether the region still shows what was put there. The default region is never held.</summary>
    internal static bool Holds(AtlasRegion atlasRegion) => atlasRegion.Generation == filling;

    /// <summary>Takes over a picture that was painted ahead.</summary>
    internal static AtlasRegion AddPainted(SKBitmap bitmap)
    {
        var atlasRegion = Reserve(bitmap.Width, bitmap.Height);
        pages[atlasRegion.Page].Changes.Add((atlasRegion, bitmap));
        pagesToKeep = Math.Max(pagesToKeep, PagesWhenPaintingAhead);
        return atlasRegion;
    }

    /// <summary>Finds room now; the picture is painted together with all others that are new, on all cores.</summary>
    internal static AtlasRegion Add(int width, int height, Action<SKBitmap> paint)
    {
        var atlasRegion = Reserve(width, height);
        unpainted.Add((atlasRegion, paint));
        return atlasRegion;
    }

    /// <summary>Paints all that is new, however long it takes: a late frame passes unnoticed, a window without its paper does not.</summary>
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
        // The library would keep up to 100 MB of steps on the way, for a second time that never comes.
        SKGraphics.PurgeResourceCache();
    }

    /// <summary>After each frame: starts over when it holds too much, unless that single frame needs it all.</summary>
    internal static void ClearIfFull()
    {
        framesSinceEmpty++;
        if (pages.Count <= pagesToKeep) return;
        if (framesSinceEmpty == 1) pagesToKeep = pages.Count;
        else Empty();
    }

    /// <summary>Only between frames: every region becomes invalid, and what is shown next is made anew.</summary>
    internal static void Empty()
    {
        filling++;
        framesSinceEmpty = 0;
        unpainted.Clear();
        foreach (var page in pages) page.DropChanges();
        pages.Clear();
    }

    static AtlasRegion Reserve(int width, int height)
    {
        for (var i = 0; i < pages.Count; i++)
            if (pages[i].Reserve(width, height) is var (x, y)) return new(i, x, y, width, height, filling);
        if (Math.Max(width, height) > LargestSize) throw new ArgumentException($"{width} x {height} pixels are too many for the atlas.");
        pages.Add(new AtlasPage());
        return Reserve(width, height);
    }
}

/// <summary>Where something lies in the atlas: its page, its upper left pixel and its size. It counts until the atlas is emptied.</summary>
readonly record struct AtlasRegion(int Page, int X, int Y, int Width, int Height, int Generation)
{
    /// <summary>From a place in the picture, (0, 0) at its lower left and (1, 1) at its upper right, to one in the page.</summary>
    internal Vector2 TextureAt(Vector2 place) =>
        new Vector2(X + place.X * Width, Y + (1 - place.Y) * Height) / Atlas.PageSize;
}
