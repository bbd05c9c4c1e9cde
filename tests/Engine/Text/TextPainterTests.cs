/*
 * Checks the quads that TextPainter emits and the pictures it has painted into the atlas. Draw
 * lays out a text, draws it, lets the atlas paint what is pending and returns two corners per
 * quad; the tests compare these corners, their texture coordinates and the pixels behind them.
 * Display and Atlas are static, so pictures painted by one call are still there for the next until
 * Atlas.Empty is called.
 */
namespace Engine.Tests;

public class TextPainterTests
{
    static readonly TextStyle style = new();

    /// <summary>Draws a text and returns the lower left and upper right corner of each quad, in drawing order.</summary>
    static (Vertex Low, Vertex High)[] Draw(string text, Matrix3x2 toWindow, Color? tint = null, float size = 100)
    {
        Display.Size = new(1080, 1920);
        var painter = new Painter { PixelsPerUnit = 0.5f, ToWindow = toWindow };
        var layout = new TextLayout();
        layout.Set(text, new(size), Vector2.Zero);
        // The fractional position makes sure that whole pixel coordinates in the result come from
        // rounding, not from the input.
        TextPainter.Draw(painter, layout, new(300.3f, 500.7f), style, tint ?? Color.White);
        // Must run before pixels are read, because the tests look up opacities in the atlas page
        // afterwards.
        Atlas.Paint();
        // Four vertices form a quad; the first and third are opposite corners, which is enough to
        // describe it.
        return [.. painter.Quads.Runs.ToArray().SelectMany(run => painter.Quads.VerticesOf(run).ToArray()).Chunk(4).Select(quad => (quad[0], quad[2]))];
    }

    static Vector2 SizeOf((Vertex Low, Vertex High) picture) => picture.High.Position - picture.Low.Position;

    static byte OpacityInTheMiddle((Vertex Low, Vertex High) picture)
    {
        var middle = (picture.Low.TextureCoordinates + picture.High.TextureCoordinates) / 2 * Atlas.PageSize;
        // Reads the first page only, so the picture has to lie there.
        return Atlas.Pages[0].PixelAt((int)middle.X, (int)middle.Y).Alpha;
    }

    [Fact]
    public void LettersAreAlignedToPixelsAndDrawnAfterAllOutlines()
    {
        var pictures = Draw("Wave", Matrix3x2.CreateScale(0.5f));

        // Four letters give eight quads: four outlines first, then four white letters. Were they
        // interleaved, an outline could cover the letter before it.
        Assert.Equal([0xff4e1d2b, 0xff4e1d2b, 0xff4e1d2b, 0xff4e1d2b, uint.MaxValue, uint.MaxValue, uint.MaxValue, uint.MaxValue], pictures.Select(picture => picture.Low.Color));
        Assert.All(pictures, picture =>
        {
            Assert.Equal(new(MathF.Round(picture.Low.Position.X), MathF.Round(picture.Low.Position.Y)), picture.Low.Position);
            var texture = (picture.High.TextureCoordinates - picture.Low.TextureCoordinates) * Atlas.PageSize;
            // The quad is as many pixels large as its picture, so nothing is resampled. The factor
            // of -1 is needed because texture coordinates run down while positions run up.
            Assert.Equal(SizeOf(picture), texture * new Vector2(1, -1));
        });
    }

    [Fact]
    public void TheOutlineSurroundsTheLetterAndIncludesAShadowBelow()
    {
        var (contour, letter) = Draw("I", Matrix3x2.CreateScale(0.5f)) is [var below, var above] ? (below, above) : default;

        // A size of 100 at half a pixel per unit makes 50 pixels, and Outline and Shadow are
        // fractions of that. Rounding to pixels can shift an edge, hence the tolerance of about
        // one pixel.
        Assert.Equal(50 * style.Outline, contour.High.Position.Y - letter.High.Position.Y, 1.01f);
        Assert.Equal(50 * (style.Outline + style.Shadow), letter.Low.Position.Y - contour.Low.Position.Y, 1.01f);
        Assert.Equal(50 * style.Outline, letter.Low.Position.X - contour.Low.Position.X, 1.01f);
    }

    [Fact]
    public void ATransparentLetterHasNoOutlineBehindIt()
    {
        var (full, faded) = (Draw("I", Matrix3x2.CreateScale(0.5f)), Draw("I", Matrix3x2.CreateScale(0.5f), Color.White.Fade(0.5f)));

        // Behind an opaque letter the outline picture is filled; behind a faded one it has a hole,
        // as it would otherwise show through. The letter's own picture stays fully opaque, so the
        // fading is not painted into it.
        Assert.Equal((255, 0), (OpacityInTheMiddle(full[0]), OpacityInTheMiddle(faded[0])));
        Assert.Equal(255, OpacityInTheMiddle(faded[1]));
    }

    [Fact]
    public void AScaledTextReusesItsPicturesInsteadOfPaintingNewOnes()
    {
        var (large, larger) = (Draw("I", Matrix3x2.CreateScale(0.6f))[1], Draw("I", Matrix3x2.CreateScale(0.66f))[1]);

        // Equal texture coordinates mean the same picture in the atlas. Only the quad grows, by
        // 0.66 / 0.6 = 1.1.
        Assert.Equal((large.Low.TextureCoordinates, large.High.TextureCoordinates), (larger.Low.TextureCoordinates, larger.High.TextureCoordinates));
        Assert.Equal(SizeOf(large).Y * 1.1f, SizeOf(larger).Y, 0.01f);
    }

    [Fact]
    public void LettersArePaintedAgainAfterTheAtlasWasEmptied()
    {
        Draw("I", Matrix3x2.CreateScale(0.5f));
        // Coordinates remembered from the first drawing would now point to an empty page, so the
        // letter has to be painted anew.
        Atlas.Empty();

        Assert.Equal(255, OpacityInTheMiddle(Draw("I", Matrix3x2.CreateScale(0.5f))[1]));
    }
}
