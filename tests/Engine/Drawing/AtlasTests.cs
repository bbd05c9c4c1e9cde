/*
 * Tests how the atlas places regions on its pages and paints them. A region is added with a
 * callback that fills its pixels, and Atlas.Paint must run before those pixels are read back
 * through PixelAt. The atlas is static, so the tests empty it first to be independent of what was
 * drawn before.
 */
using SkiaSharp;

namespace Engine.Tests;

public class AtlasTests
{
    [Fact]
    public void RegionsOfTheAtlasNeverOverlap()
    {
        Atlas.Empty();
        var random = new Random(5);
        var regions = Enumerable.Range(1, 900).Select(i =>
        {
            // The number makes the colour of each region unique and opaque, so a corner
            // overwritten by a neighbour shows the wrong colour.
            var color = new SKColor((uint)(0xff000000 + i));
            return (Color: color, Region: Atlas.Add(random.Next(1, 300), random.Next(1, 300), pixels => pixels.Erase(color)));
        }).ToArray();
        Atlas.Paint();

        // At least two pages are needed, or the test would not cover the change to a new page.
        Assert.InRange(Atlas.Pages.Count, 2, int.MaxValue);
        Assert.All(regions, it => Assert.All(Corners(it.Region), pixel => Assert.Equal(it.Color, pixel)));

        Atlas.Empty();
        Assert.DoesNotContain(regions, it => Atlas.Holds(it.Region));
    }

    [Fact]
    public void PaintingTheAtlasFinishesAllRegionsInOneCall()
    {
        Atlas.Empty();
        Atlas.ClearIfFull();
        // With four regions per processor some must wait for their turn, and the pause makes a
        // Paint that returns too early leave corners that are not red.
        var atlasRegions = Enumerable.Range(0, 4 * Environment.ProcessorCount).Select(_ => Atlas.Add(10, 10, pixels =>
        {
            Thread.Sleep(10);
            pixels.Erase(SKColors.Red);
        })).ToList();
        Atlas.Paint();
        Assert.All(atlasRegions.SelectMany(atlasRegion => Corners(atlasRegion)), pixel => Assert.Equal(SKColors.Red, pixel));
    }

    [Fact]
    public void RegionsOfDifferentHeightsArePackedTightly()
    {
        Atlas.Empty();
        // The heights grow by a third, as in 8, 10, 13, 17, up to 656. Stacked in one column the
        // 17 regions would need 2616 pixels, so a page of at most 900 proves that they stand side
        // by side.
        for (var height = 8; height < 800; height += height / 3) Atlas.Add(200, height, _ => { });
        Assert.InRange(Atlas.Pages[0].Height, 0, 900);
        Atlas.Empty();
    }

    static IEnumerable<SKColor> Corners(AtlasRegion atlasRegion)
    {
        // The last pixel inside a region is at X + Width - 1; one further would belong to a
        // neighbour.
        foreach (var x in new[] { atlasRegion.X, atlasRegion.X + atlasRegion.Width - 1 })
            foreach (var y in new[] { atlasRegion.Y, atlasRegion.Y + atlasRegion.Height - 1 }) yield return Atlas.Pages[atlasRegion.Page].PixelAt(x, y);
    }
}

static class AtlasPixels
{
    /// <summary>Returns the colour that was painted at a pixel since the page's changes were last taken.</summary>
    internal static SKColor PixelAt(this AtlasPage page, int x, int y)
    {
        // Half a pixel is added to test the middle of the pixel, which cannot lie on the border of
        // two regions.
        var (atlasRegion, pixels) = page.Changes.Find(change => new Rectangle(change.Region.X, change.Region.Y, change.Region.Width, change.Region.Height).Contains(new(x + 0.5f, y + 0.5f)));
        return pixels.GetPixel(x - atlasRegion.X, y - atlasRegion.Y);
    }
}
