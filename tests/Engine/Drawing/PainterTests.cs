/*
 * Checks the geometry, colours and order of the quads that a Painter collects, without showing
 * them on a screen. A test draws with the painter, then Corners reads the vertices back in drawing
 * order, four to a quad. AssertArea compares only the bounds of these corners, while Coverage adds
 * up the areas, so the two together reveal gaps and overlaps that bounds alone would hide. The
 * test framework creates a new instance for each test, so each starts with a fresh painter, while
 * the picture is shared.
 */
namespace Engine.Tests;

public class PainterTests
{
    const float Tolerance = 0.01f;

    /// <summary>
    /// The picture is empty because only its size of 40 by 40 matters here; the tests look at
    /// corners and not at pixels.
    /// </summary>
    static readonly Picture picture = Picture.FromImage("<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 40 40'/>"u8.ToArray());

    readonly Painter painter = new();

    /// <summary>
    /// The clips overlap from 10 to 30 across and from 0 to 20 upwards, which leaves 20 by 20 of
    /// the first picture. The second starts at 30, where the clip ends, and must add nothing to the
    /// bounds. The texture must be cut to 20 pixels as well, or the picture would be squeezed
    /// instead of clipped.
    /// </summary>
    [Fact]
    public void NestedClipsCutAQuadAndItsTextureEqually()
    {
        painter.PushClip(new(10, 0, 100, 100));
        painter.PushClip(new(0, 0, 30, 20));
        painter.Draw(picture, new(0, 0, 40, 40), Color.White);
        painter.Draw(picture, new(30, 0, 40, 40), Color.White);
        painter.PopClip();
        painter.PopClip();

        AssertArea(new(10, 0, 20, 20), Corners());
        var texture = Corners().Select(corner => corner.TextureCoordinates * Atlas.PageSize).ToArray();
        Assert.Equal(20, texture.Max(place => place.X) - texture.Min(place => place.X), Tolerance);

        // Both clips are gone now, so the whole picture must appear. The earlier quads are still
        // in the list but lie within its bounds.
        painter.Draw(picture, new(0, 0, 40, 40), Color.White);
        AssertArea(new(0, 0, 40, 40), Corners());
    }

    [Fact]
    public void ARotatedSquareIsClippedExactly()
    {
        // Turned by 45 degrees, the square of 20 by 20 has its corners on the axes. The clip keeps
        // what is right of and above the origin, which is 400 / 4 = 100.
        painter.ToWindow = Matrix3x2.CreateRotation(MathF.PI / 4);
        painter.PushClip(new(0, 0, 100, 100));
        painter.Fill(new(-10, -10, 20, 20), Color.White);

        // A quarter of the square remains: the triangle between the two axes and its side.
        Assert.Equal(100, Coverage(), Tolerance * 100);
    }

    [Fact]
    public void HigherLayersAreDrawnLastAndEachLayerKeepsItsOrder()
    {
        // Layers alternate while drawing. Layer 0 must come first with 20 and 40 in the order they
        // were drawn, then layer 1 with 10 and 30.
        foreach (var (layer, left) in new[] { (1, 10), (0, 20), (1, 30), (0, 40) })
        {
            painter.Layer = layer;
            painter.Fill(new(left, 0, 1, 1), Color.White);
        }
        Assert.Equal([20, 40, 10, 30], Corners().Chunk(4).Select(quad => quad.Min(corner => corner.Position.X)));
    }

    /// <summary>
    /// From the highest byte down the colour holds opacity, blue, green and red. At half opacity
    /// the red of 1 becomes 80 and the green of 0.5 becomes 40. Added light keeps these colours but
    /// has 00 as its opacity.
    /// </summary>
    [Theory]
    [InlineData(1, false, 0xff0080ffu)]
    [InlineData(0.5f, false, 0x80004080u)]
    [InlineData(0.5f, true, 0x00004080u)]
    public void OpacityIsMultipliedIntoTheColourAndAddedLightHasNoOpacity(float opacity, bool addsLight, uint expected)
    {
        painter.Opacity = opacity;
        painter.AddsLight = addsLight;
        painter.Fill(new(0, 0, 1, 1), new(1, 0.5f, 0));
        Assert.All(Corners(), corner => Assert.Equal(expected, corner.Color));
    }

    /// <summary>
    /// The shifts cover none, a fraction and a negative one far beyond the picture's width. The
    /// bounds catch a missing end, and the area of 100 * 40 = 4000 catches gaps and overlaps
    /// between the copies.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(13.5f)]
    [InlineData(-1000.25f)]
    public void ARepeatedPictureFillsItsAreaWithoutGapsAtAnyShift(float shift)
    {
        painter.DrawRow(picture, new(5, 0, 100, 40), shift, Color.White);
        AssertArea(new(5, 0, 100, 40), Corners());
        Assert.Equal(4000, Coverage(), Tolerance * 100);
    }

    /// <summary>
    /// The amount and the expected coverage differ where the amount is ignored, as with None, or
    /// limited to 1, as with 7. The clock hand starts at the top: an eighth clockwise is the
    /// triangle between the middle, the top and the upper right corner, so its bounds are the upper
    /// right quarter and its area is 200 of 1600.
    /// </summary>
    [Theory]
    [InlineData(FillKind.None, 0.3f, 1, 0, 0, 40, 40)]
    [InlineData(FillKind.FromLeft, 0.25f, 0.25f, 0, 0, 10, 40)]
    [InlineData(FillKind.FromRight, 0.25f, 0.25f, 30, 0, 10, 40)]
    [InlineData(FillKind.FromBottom, 0.75f, 0.75f, 0, 0, 40, 30)]
    [InlineData(FillKind.FromTop, 0.75f, 0.75f, 0, 10, 40, 30)]
    [InlineData(FillKind.Clockwise, 0.125f, 0.125f, 20, 20, 20, 20)]
    [InlineData(FillKind.Clockwise, 0.5f, 0.5f, 20, 0, 20, 40)]
    [InlineData(FillKind.CounterClockwise, 0.625f, 0.625f, 0, 0, 40, 40)]
    [InlineData(FillKind.Clockwise, 7, 1, 0, 0, 40, 40)]
    public void APartlyFilledPictureShowsTheRightPart(FillKind kind, float amount, float coverage, float left, float bottom, float width, float height)
    {
        painter.DrawPart(picture, new(0, 0, 40, 40), kind, amount, Color.White);
        Assert.Equal(coverage * 1600, Coverage(), Tolerance);
        AssertArea(new(left, bottom, width, height), Corners());
    }

    /// <summary>
    /// Two borders of 10 do not fit into a height of 10, so they shrink by half to 5, and across as
    /// well, which keeps the corners in proportion.
    /// </summary>
    [Theory]
    [InlineData(100, 60, 10)]
    [InlineData(100, 10, 5)]
    public void ANineSlicedPictureKeepsItsBorderUnlessItIsTooSmall(float width, float height, float border)
    {
        painter.DrawSliced(picture, new(0, 0, width, height), new(10, 10, 10, 10), Color.White);

        // The first cell shows the same part of the picture, however large it is.
        var first = Corners().Take(4).ToArray();
        AssertArea(new(0, 0, border, border), first);
        // The shrunken corner still shows all 10 pixels of the border, so it is scaled down and
        // not cut off.
        Assert.Equal(10, (first.Max(corner => corner.TextureCoordinates.X) - first.Min(corner => corner.TextureCoordinates.X)) * Atlas.PageSize, Tolerance);
        Assert.Equal(width * height, Coverage(), Tolerance);
    }

    [Fact]
    public void PicturesSnapToWholePixelsUnlessTheyAreScaledByATween()
    {
        // PixelsPerUnit equals the scale of the matrix here, so the picture snaps. Its left edge
        // at 11 * 0.53 + 7.3 = 13.13 goes to 13, its bottom at 9.79 to 10, and its size of 21.2 is
        // rounded up to 22.
        painter.PixelsPerUnit = 0.53f;
        painter.ToWindow = Matrix3x2.CreateScale(0.53f) * Matrix3x2.CreateTranslation(7.3f, 2.9f);
        painter.Draw(picture, new(11, 13, 40, 40), Color.White);
        AssertArea(new(13, 10, 22, 22), Corners());

        // Without this, Corners would still return the first picture.
        painter.Quads.Clear();
        // Now the scale differs from PixelsPerUnit, as during a tween. The place stays at 7.3, so
        // that the motion is smooth, and the texture stays at 22 pixels, so that no new size is
        // painted for every step.
        painter.ToWindow = Matrix3x2.CreateScale(0.6f) * Matrix3x2.CreateTranslation(7.3f, 2.9f);
        painter.Draw(picture, new(0, 0, 40, 40), Color.White);
        Assert.Equal(7.3f, Bounds(Corners()).Min.X, Tolerance);
        Assert.Equal(22, (Corners().Max(corner => corner.TextureCoordinates.X) - Corners().Min(corner => corner.TextureCoordinates.X)) * Atlas.PageSize, Tolerance);
    }

    [Fact]
    public void DrawingTheSameFrameAgainAllocatesNoMemory()
    {
        // The first pass may allocate, as lists grow and the picture gets its region. Only the
        // second is measured.
        DrawMuch();
        var before = GC.GetAllocatedBytesForCurrentThread();
        DrawMuch();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// Mixes layers, clips, whole pictures and partly filled ones, some of them outside the clip.
    /// Clear at the start lets the second pass reuse what the first has left, and Runs is read at
    /// the end so that its cost is measured too.
    /// </summary>
    void DrawMuch()
    {
        painter.Clear();
        for (var i = 0; i < 5000; i++)
        {
            painter.Layer = i % 7;
            painter.PushClip(new(0, 0, 500, 500));
            painter.Draw(picture, new(i % 600, 0, 40, 40), Color.White);
            painter.DrawPart(picture, new(0, i % 600, 40, 40), FillKind.Clockwise, 0.4f, Color.White);
            painter.PopClip();
        }
        _ = painter.Quads.Runs.Length;
    }

    List<Vertex> Corners()
    {
        List<Vertex> corners = [];
        foreach (var run in painter.Quads.Runs) corners.AddRange(painter.Quads.VerticesOf(run));
        return corners;
    }

    static void AssertArea(Rectangle expected, IReadOnlyCollection<Vertex> corners)
    {
        var found = Bounds(corners);
        Assert.True(Vector2.Distance(expected.Min, found.Min) + Vector2.Distance(expected.Size, found.Size) < Tolerance, $"{found}");
    }

    /// <summary>
    /// An empty collection gives a place at float.MaxValue, so AssertArea fails if nothing was
    /// drawn.
    /// </summary>
    static Rectangle Bounds(IReadOnlyCollection<Vertex> corners)
    {
        var min = corners.Aggregate(new Vector2(float.MaxValue), (least, corner) => Vector2.Min(least, corner.Position));
        return new(min, corners.Aggregate(min, (most, corner) => Vector2.Max(most, corner.Position)) - min);
    }

    /// <summary>Returns the total area of all quads in pixels.</summary>
    float Coverage() => Corners().Chunk(4).Sum(quad =>
        Math.Abs(Enumerable.Range(0, 4).Sum(i => Cross(quad[i].Position, quad[(i + 1) % 4].Position))) / 2);

    /// <summary>
    /// Gives twice the signed area of the triangle between the origin, a and b. Coverage adds this
    /// up around a quad and halves it: a square of 40 by 40 at the origin gives 0 + 1600 + 1600 + 0
    /// = 3200, so 1600. The sign depends on the direction of the corners, which is why Coverage
    /// drops it.
    /// </summary>
    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
