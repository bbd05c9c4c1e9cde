using SkiaSharp;

namespace Engine.Tests;

public class AtlasTests
{
    [Fact]
    public void Everything_gets_a_place_of_its_own_and_keeps_its_pixels()
    {
        Atlas.Empty();
        var random = new Random(5);
        var regions = Enumerable.Range(1, 900).Select(i =>
        {
            var color = new SKColor((uint)(0xff000000 + i));
            return (Color: color, Region: Atlas.Add(random.Next(1, 300), random.Next(1, 300), pixels => pixels.Erase(color)));
        }).ToArray();
        Atlas.Paint();

        Assert.True(Atlas.Pages.Count > 1);
        Assert.All(regions, it => Assert.All(Corners(it.Region), pixel => Assert.Equal(it.Color, pixel)));

        Atlas.Empty();
        Assert.DoesNotContain(regions, it => Atlas.Holds(it.Region));
    }

    static IEnumerable<SKColor> Corners(Region region)
    {
        var pixels = Atlas.Pages[region.Page].Pixels;
        foreach (var x in new[] { region.X, region.X + region.Width - 1 })
            foreach (var y in new[] { region.Y, region.Y + region.Height - 1 }) yield return pixels.GetPixel(x, y);
    }
}
