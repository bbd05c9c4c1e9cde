using SkiaSharp;

namespace Engine;

/// <summary>
/// One texture page of the atlas. Pictures are placed in rows called shelves, each as high as its highest picture.
/// Every shelf lies as far up as possible, because only rows in use take memory.
/// </summary>
/// <param name="width">Width in pixels. In a small window a narrow page has fewer empty places beside large pictures.</param>
sealed class AtlasPage(int width)
{
    /// <summary>Transparent pixels between neighbours, so that none shows at another's edge when scaled.</summary>
    internal const int Gap = 1;

    /// <summary>Widths in pixels: shelves start and end at multiples of the first and are at least as long as the second.</summary>
    const int Column = 32, ShortestShelf = 256;

    readonly List<Shelf> shelves = [];

    /// <summary>Number of rows in use in each column.</summary>
    readonly int[] depths = new int[width / Column];

    /// <summary>A row of pictures. Each has its gap above and to its left.</summary>
    sealed class Shelf(int left, int right, int y, int height)
    {
        internal int Y => y;
        internal int Height => height;

        /// <summary>Left edge of the free part.</summary>
        internal int X { get; set; } = left + Gap;

        internal bool Fits(int wide, int high) => high <= height && X + wide <= right;
    }

    internal int Width { get; } = width;

    /// <summary>New pictures that a window has yet to copy. Each has its own pixels, since a whole page would take 64 MB.</summary>
    internal List<(AtlasRegion Region, SKBitmap Pixels)> Changes { get; } = [];

    /// <summary>Number of rows in use, from the top.</summary>
    internal int Height { get; private set; }

    /// <summary>Reserves room for a picture. Returns its upper left pixel, or null if the page is too full.</summary>
    internal (int X, int Y)? Reserve(int width, int height)
    {
        if (FindShelf(width, height) is not { } shelf) return null;
        var place = (shelf.X, shelf.Y);
        shelf.X += width + Gap;
        return place;
    }

    internal void DropChanges()
    {
        foreach (var (_, pixels) in Changes) pixels.Dispose();
        Changes.Clear();
    }

    /// <summary>Returns the lowest shelf that fits without wasting much room, otherwise a new one. Null if the page is too full.</summary>
    Shelf? FindShelf(int width, int height)
    {
        Shelf? best = null;
        foreach (var shelf in shelves)
            if (shelf.Fits(width, height) && (best == null || shelf.Height < best.Height)) best = shelf;
        if (best != null && best.Height <= height + Math.Max(4, height / 4)) return best;
        return Open(width, height) ?? best;
    }

    /// <summary>Adds a shelf. Returns null if the page has no room.</summary>
    Shelf? Open(int width, int height)
    {
        var columns = (Math.Max(width + 2 * Gap, ShortestShelf) + Column - 1) / Column;
        if (columns > depths.Length) return null;
        var (first, depth) = HighestPlace(columns);
        if (depth + height + 2 * Gap > Atlas.PageSize * Atlas.PageSize / Width) return null;
        depths.AsSpan(first, columns).Fill(depth + Gap + height);
        Height = Math.Max(Height, depth + height + 2 * Gap);
        shelves.Add(new(first * Column, (first + columns) * Column - Gap, depth + Gap, height));
        return shelves[^1];
    }

    (int First, int Depth) HighestPlace(int columns)
    {
        var best = (First: 0, Depth: int.MaxValue);
        for (var first = 0; first + columns <= depths.Length; first++)
        {
            var depth = 0;
            foreach (var column in depths.AsSpan(first, columns)) depth = Math.Max(depth, column);
            if (depth < best.Depth) best = (first, depth);
        }
        return best;
    }
}
