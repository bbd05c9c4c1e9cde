using SkiaSharp;

namespace Engine;

/// <summary>One large picture filled from the top in shelves; each shelf is as high as the tallest thing on it.</summary>
sealed class AtlasPage
{
    /// <summary>Clear pixels between neighbours, so that none shines into another when it is scaled.</summary>
    internal const int Gap = 1;

    readonly List<Shelf> shelves = [];
    int top = Gap, changedFrom = int.MaxValue, changedTo;

    sealed class Shelf(int y, int height)
    {
        internal int Y => y;
        internal int Height => height;
        internal int X { get; set; } = Gap;
    }

    /// <summary>Rows are tight, so that any band of them can be copied as it is. Those that were never written take no memory.</summary>
    internal SKBitmap Pixels { get; private set; } = ClearPixels();

    /// <summary>How many rows are in use, from the top.</summary>
    internal int Height => top;

    /// <summary>The upper left pixel of a free place, or nothing when the page is too full.</summary>
    internal (int X, int Y)? Reserve(int width, int height)
    {
        if (FindShelf(width, height) is not { } shelf) return null;
        var place = (shelf.X, shelf.Y);
        shelf.X += width + Gap;
        Change(shelf.Y, height);
        return place;
    }

    internal void Change(int y, int height)
    {
        changedFrom = Math.Min(changedFrom, y - Gap);
        changedTo = Math.Max(changedTo, y + height + Gap);
    }

    /// <summary>The rows that have changed since the last call.</summary>
    internal (int From, int To)? TakeChanges()
    {
        if (changedTo == 0) return null;
        var changes = (changedFrom, changedTo);
        (changedFrom, changedTo) = (int.MaxValue, 0);
        return changes;
    }

    internal void Clear()
    {
        shelves.Clear();
        top = Gap;
        TakeChanges();
        Pixels.Dispose();
        Pixels = ClearPixels();
    }

    static SKBitmap ClearPixels() => new(new SKImageInfo(Atlas.PageSize, Atlas.PageSize, SKColorType.Rgba8888, SKAlphaType.Premul), SKBitmapAllocFlags.ZeroPixels);

    /// <summary>The lowest shelf that fits and wastes little, or a new one.</summary>
    Shelf? FindShelf(int width, int height)
    {
        Shelf? best = null;
        foreach (var shelf in shelves)
            if (Fits(shelf, width, height) && (best == null || shelf.Height < best.Height)) best = shelf;
        if (best != null && best.Height <= height + Math.Max(4, height / 4)) return best;
        return Open(width, height) ?? best;
    }

    static bool Fits(Shelf shelf, int width, int height) =>
        shelf.Height >= height && shelf.X + width + Gap <= Atlas.PageSize;

    Shelf? Open(int width, int height)
    {
        if (width + 2 * Gap > Atlas.PageSize || top + height + Gap > Atlas.PageSize) return null;
        var shelf = new Shelf(top, height);
        shelves.Add(shelf);
        top += height + Gap;
        return shelf;
    }
}
