/*
 * Checks when drawn widgets sit on whole pixels and when they glide between them. The constructor
 * builds a plate with a letter in a window of 540 by 960 and installs a painter, whose quads the
 * static properties read after each frame. Tests move, scale or resize and then compare the drawn
 * corners with the exact path. Display.Painter is shared static state, so Dispose removes it again
 * before it ends the Play.
 */
namespace Engine.Tests;

/// <summary>Draws a plate with a letter on it. A canvas unit is half a pixel, so both usually lie between pixels.</summary>
public sealed class WidgetMotionTests : IDisposable
{
    const float Tolerance = 0.002f;

    readonly Play play = new(("plate.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 81 41"><rect width="81" height="41"/></svg>"""));
    readonly Transform plate;

    public WidgetMotionTests()
    {
        Display.Size = new(540, 960);
        Display.Painter = new();
        plate = new SceneObject("Plate", new SceneObject("Canvas").Add<Canvas>().Transform).Add<Image>(image => image.Picture = Resources.Load<Picture>("plate")).Transform;
        plate.Size = new(81, 41);
        // An odd size and fractional offsets put the edges between pixels, so sharp edges can only
        // result from rounding.
        plate.Offset = new(10.3f, 20.7f);
        // Without outline and shadow the letter is a single quad, which lets the tests take
        // Quads[0] as the plate and Quads[1] as the letter.
        new SceneObject("Letter", plate).Add<Label>(label => (label.Text, label.Style) = ("I", new() { Outline = 0, Shadow = 0 }));
        // Quads shows what was drawn last, so one frame has to run before a test reads it.
        Play.Frames(1);
    }

    public void Dispose()
    {
        Display.Painter = null;
        play.Dispose();
    }

    /// <summary>Lower left and upper right corner of the plate and of the letter, as they were drawn last.</summary>
    static (Vertex Low, Vertex High)[] Quads =>
        [.. Display.Painter!.Quads.Runs.ToArray().SelectMany(run => Display.Painter.Quads.VerticesOf(run).ToArray()).Chunk(4).Select(quad => (quad[0], quad[2]))];

    static Vector2[] Middles => [.. Quads.Select(quad => (quad.Low.Position + quad.High.Position) / 2)];
    static bool IsSharp => Quads.All(quad => IsWhole(quad.Low.Position) && IsWhole(quad.High.Position));
    static bool IsWhole(Vector2 place) => Vector2.Distance(place, Vector2.Round(place)) < Tolerance;

    /// <summary>Moves the plate up in the next frame. Returns by how many pixels the plate or the letter is drawn beside its way.</summary>
    float Rise(float pixels)
    {
        var before = Middles;
        // Dividing by 0.5 turns pixels into canvas units.
        plate.Offset += new Vector2(0, pixels / 0.5f);
        Play.Frames(1);
        // Takes the larger deviation of plate and letter, so a small result means that both moved
        // by the same distance.
        return Middles.Zip(before, (now, then) => Vector2.Distance(now, then + new Vector2(0, pixels))).Max();
    }

    [Theory]
    [InlineData(60)]
    [InlineData(144)]
    public void AMovingPlateAndItsTextGlideTogetherAndThenReturnSlowlyToWholePixels(int rate)
    {
        Play.FrameRate = rate;
        var (left, pace) = (Middles[0].X, 4f / rate);
        // The first frames are not checked, as the switch from whole pixels to gliding happens in
        // them.
        for (var i = 0; i < 5; i++) Rise(pace);
        for (var i = 0; i < rate; i++) Assert.InRange(Rise(pace), 0, Tolerance);
        Assert.False(IsSharp);
        // Moving upwards must not disturb the horizontal position, hence the exact comparison.
        Assert.Equal(left, Middles[0].X);

        // After the stop, the way back to whole pixels is spread over about 0.3 seconds, with no
        // step above 0.07 pixels.
        for (var i = 0; i < 0.3 * rate; i++) Assert.InRange(Rise(0), 0, 0.07f);
        Assert.True(IsSharp);
    }

    /// <summary>Like a number over a unit at rest, and a cloud.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void APlateThatOnlyStirsStaysSharpAndOneThatDriftsSlowlyGlides(int rate)
    {
        Play.FrameRate = rate;
        Rise(0.399f); // to where rounding changes
        Play.Wait(0.3);
        var still = Middles;
        for (var i = 0; i < rate; i++)
        {
            // Moves back and forth by 0.002 pixels right where rounding changes. Plain rounding
            // could flip by a whole pixel here, but the drawn places must stay exactly the same.
            Rise(i % 2 == 0 ? 0.002f : -0.002f);
            Assert.Equal(still, Middles);
        }

        // One pixel per second is slow, so the plate gets a whole second to start gliding before
        // the steps are checked.
        for (var i = 0; i < rate; i++) Rise(1f / rate);
        for (var i = 0; i < 2 * rate; i++) Assert.InRange(Rise(1f / rate), 0, 0.03f);
    }

    [Fact]
    public void WhatAppearsOrJumpsIsSharpAtOnce()
    {
        Assert.True(IsSharp);
        foreach (var change in (Action[])[() => plate.Offset += new Vector2(7.3f, 0.9f), () => Display.Size = new(700, 1100), () => plate.Zoom = 1.3f])
        {
            // Lets the previous change settle, so that the single frame after the next one is
            // judged by itself.
            Play.Wait(0.2);
            change();
            Play.Frames(1);
            Assert.True(IsSharp);
        }
    }

    [Fact]
    public void AThrobbingPlateAndItsTextDoNotFlashUpWhenTheyPassTheirUsualSize()
    {
        var letter = Quads[1];
        List<(float Edges, float Letter)> seen = [];
        for (var i = 0; i < 40; i++)
        {
            // The scale swings between 0.99 and 1 in steps of 0.002, reaching exactly 1 whenever i
            // % 10 is 5.
            var scale = 1 - 0.002f * Math.Abs(i % 10 - 5);
            plate.LocalScale = new(scale);
            Play.Frames(1);
            var (low, high) = Quads[0];
            // Skips the first swing. Dividing by the scale and taking off the plate's nominal
            // width in pixels leaves only the rounding of the edges, which must not jump when the
            // scale passes 1.
            if (i >= 10) seen.Add(((high.Position.X - low.Position.X) / scale - plate.Size.X / 2, Quads[1].Low.TextureCoordinates.X));
        }
        Assert.InRange(seen.Max(one => one.Edges) - seen.Min(one => one.Edges), 0, Tolerance);
        // One distinct texture coordinate means that the letter kept the same picture throughout.
        Assert.Single(seen.Select(one => one.Letter).Distinct());

        plate.LocalScale = Vector3.One;
        Play.Wait(0.4);
        // Once at rest at its usual size, the letter must match its first drawing exactly, texture
        // coordinates included.
        Assert.Equal(letter, Quads[1]);
    }
}
