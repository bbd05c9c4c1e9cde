using SkiaSharp;

namespace Engine;

/// <summary>
/// One large picture filled from the top with short shelves; each shelf is as high as the tallest thing on it, and
/// hangs as high as those before it allow. So few rows are in use, and only those take memory.
/// </summary>
sealed class AtlasPage
{
    /// <summary>Clear pixels between neighbours, so that none shines into another when it is scaled.</summary>
    internal const int Gap = 1;

    /// <summary>Shelves begin and end at whole columns of that many pixels.</summary>
    const int Column = 32, ShortestShelf = 256;

    readonly List<Shelf> shelves = [];

    /// <summary>How many rows of each column are in use.</summary>
    readonly int[] depths = new int[Atlas.PageSize / Column];

    /// <summary>Each thing on it has its gap above it and to its left.</summary>
    sealed class Shelf(int left, int right, int y, int height)
    {
        internal int Y => y;
        internal int Height => height;
        internal int X { get; set; } = left + Gap;

        internal bool Fits(int wide, int high) => high <= height && X + wide <= right;
    }

    /// <summary>What was painted and not yet handed over, each picture with pixels of its own: a whole page takes 64 MB.</summary>
    internal List<(AtlasRegion Region, SKBitmap Pixels)> Changes { get; } = [];

    /// <summary>How many rows are in use, from the top.</summary>
    internal int Height { get; private set; }

    /// <summary>The upper left pixel of a free place, or nothing when the page is too full.</summary>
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

    /// <summary>The lowest shelf that fits and wastes little, or a new one.</summary>
    Shelf? FindShelf(int width, int height)
    {
        Shelf? best = null;
        foreach (var shelf in shelves)
            if (shelf.Fits(width, height) && (best == null || shelf.Height < best.Height)) best = shelf;
        if (best != null && best.Height <= height + Math.Max(4, height / 4)) return best;
        return Open(width, height) ?? best;
    }

    Shelf? Open(int width, int height)
    {
        if (width > Atlas.LargestSize) return null;
        var columns = (Math.Max(width + 2 * Gap, ShortestShelf) + Column - 1) / Column;
        var (first, depth) = HighestPlace(columns);
        if (depth + height > Atlas.LargestSize) return null;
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
