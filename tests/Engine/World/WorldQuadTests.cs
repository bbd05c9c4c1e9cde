/*
 * Puts sprites, polylines, trails and particle emitters in front of one camera, runs frames, and
 * compares the quads that the camera collected, or the pixels of a hidden window, with values
 * worked out by hand. The constructor sets up the static Display, the camera and the picture, and
 * Dispose checks the error log after each test. Quads and Bounds read what the camera has sorted,
 * so a test runs a frame before it looks at them. A vertex holds world x and y in Position and
 * world z in Depth.
 */
using SkiaSharp;

namespace Engine.Tests;

/// <summary>Tests for sprites, polylines, trails and particles. The camera has no perspective and shows 20 by 20 metres in 200 by 200 pixels.</summary>
public sealed class WorldQuadTests : IDisposable
{
    /// <summary>
    /// Twice as wide as high, with a red left half and a green right half, so that a screenshot
    /// shows whether the picture is mirrored or shifted.
    /// </summary>
    const string Arrow = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 200"><rect width="200" height="200" fill="#f00"/><rect x="200" width="200" height="200" fill="#0f0"/></svg>
        """;

    readonly Play play = new(("arrow.svg", Arrow), ("cube.model", "box size=1 team"), ("layers.json", """{ "names": ["Default", "Hidden"] }"""));
    readonly Camera camera;
    readonly Picture arrow;

    public WorldQuadTests()
    {
        Display.Size = new(200);
        Display.Painter = new();
        // 20 metres over 200 pixels make 10 pixels per metre, the factor behind the pixel numbers
        // below. The camera looks along +Z, so a larger z is farther away.
        camera = At(new(0, 0, -50)).Add<Camera>(camera => (camera.HalfHeight, camera.VisibleLayers) = (10, LayerMask.Of("Default")));
        arrow = Resources.Load<Picture>("arrow")!;
    }

    /// <summary>Corners of each quad that the camera saw, in drawing order.</summary>
    Vertex[][] Quads => [.. camera.Quads.Sorted.Runs.ToArray().SelectMany(run => camera.Quads.Sorted.VerticesOf(run).ToArray()).Chunk(4)];

    /// <summary>
    /// Throws when the camera saw nothing, because Aggregate needs at least one corner. Tests that
    /// expect no quads check Quads instead.
    /// </summary>
    Rectangle Bounds => BoundsOf(Quads.SelectMany(quad => quad));

    public void Dispose()
    {
        Display.Painter = null;
        Assert.Empty(play.Errors);
        play.Dispose();
    }

    [Fact]
    public void ASpriteUsesThePictureThatWasPaintedAhead()
    {
        // Starts with an empty atlas, so that the single change found at the end can only come
        // from this test.
        Atlas.Empty();
        var sprite = At(default).Add<Sprite>(sprite => sprite.Sharpness = 0.5f);
        using var painting = sprite.PaintAhead(arrow).GetEnumerator();
        Patience.Until(() => !painting.MoveNext());
        // The picture is already painted at this size, so a second request has no steps left.
        Assert.Empty(sprite.PaintAhead(arrow));

        sprite.Picture = arrow;
        Play.Frames(1);
        Atlas.Paint();
        // The sprite is 4 by 2 metres: at 10 pixels per metre and half sharpness that is 20 by 10
        // pixels.
        Assert.Single(Atlas.Pages[0].Changes, change => (change.Region.Width, change.Region.Height) == (20, 10));
    }

    [Fact]
    public void VisibleSpritesAreSortedByOrderThenDistanceThenAge()
    {
        (int Order, float Depth)[] places = [(1, 30), (0, -5), (0, 0), (0, 0), (0, 5), (-1, -30)];
        // The x of each sprite is its index in places, so the centres read from the quads tell
        // which sprite was drawn when.
        var sprites = places.Select((place, i) => SpriteAt(new(i, 0, place.Depth), sprite => sprite.Order = place.Order)).ToArray();
        // Switching a sprite off and on must not make it younger: 2 is still drawn before 3, which
        // has the same order and depth.
        sprites[2].Enabled = false;
        sprites[2].Enabled = true;
        // The next five sprites must not be drawn: one is beyond the right edge, since 13 - 2 = 11
        // is more than 10, one is behind the camera, one is on a hidden layer, one is destroyed
        // and one is disabled.
        SpriteAt(new(13, 0, 0));
        SpriteAt(new(0, 0, -60));
        SpriteAt(default).Object.Layer = Layers.Named("Hidden");
        SpriteAt(default).Object.Destroy();
        SpriteAt(default).Enabled = false;
        // Its centre is out of view, but its left edge at 9.9 is still inside, so it has to be
        // drawn.
        SpriteAt(new(11.9f, 0, 0), sprite => sprite.Order = 2);
        Play.Frames(1);
        Assert.Equal([5, 4, 2, 3, 1, 0, 11.9f], Quads.Select(quad => MathF.Round(BoundsOf(quad).Center.X, 1)));
    }

    [Fact]
    public void ASpriteIsPlacedByItsPivotAndPaintedOnlyOnce()
    {
        var sprite = SpriteAt(new(100, 0, 0), sprite => (sprite.UnitSize, sprite.Sharpness) = (50, 0.5f));
        sprite.Transform.Pivot = Vector2.Zero;
        sprite.Transform.LocalScale = new(-1, 2, 1);
        Play.Frames(1);
        Assert.Empty(Quads);
        Atlas.Paint();
        // Forgets the painting done so far, so that the check after the zoom sees only repeated
        // painting.
        foreach (var page in Atlas.Pages) page.Changes.Clear();

        camera.Transform.Position = new(100, 0, -50);
        // Zooms out from 50 to about 2.6 pixels per metre. The sprite keeps the pixels it was
        // first painted with.
        for (camera.HalfHeight = 2; camera.HalfHeight < 40; camera.HalfHeight++) Play.Frames(1);
        Assert.All(Atlas.Pages, page => Assert.Empty(page.Changes));
        // The pivot is the lower left corner and the x scale is negative, so the sprite reaches
        // left from 100 to 92. Its height is 200 / 50 * 2 = 8.
        Assert.Equal(new Rectangle(92, 0, 8, 8), Bounds);
        // 8 by 4 metres of 10 pixels at half sharpness, less one pixel at each side.
        Assert.Equal(new Vector2(38, -18), (Quads[0][2].TextureCoordinates - Quads[0][0].TextureCoordinates) * Atlas.PageSize);
    }

    [Fact]
    public void APolylineChangesWidthAndColourAlongItsLengthAndFacesTheCamera()
    {
        var polyline = At(new(1, 1, 0)).Add<Polyline>();
        polyline.Points = [new(0, 0, 0), new(1, 0, 0), new(1, 0, 0), new(4, 0, 0)];
        polyline.Widths = new(2, 1);
        polyline.Colors = [Color.White, Color.Black, Color.Clear];
        Play.Frames(1);
        // The repeated point adds no quad. The last stretch is split at x = 3, half of the length
        // of 4, because the middle colour belongs there. The width falls evenly from 2 to 1, so it
        // is 1.75 after one metre and 1.5 after two.
        Assert.Equal([new(1, 0, 1, 2), new(2, 0.125f, 1, 1.75f), new Rectangle(3, 0.25f, 2, 1.5f)], Quads.Select(BoundsOf));
        Assert.Equal([0xffffffff, 0xff000000, 0u], [Quads[0][0].Color, Quads[2][0].Color, Quads[2][1].Color]);

        // The points now count as world positions, so the line starts at x = 0 and no longer at
        // the object's x = 1.
        polyline.InWorld = true;
        camera.HalfHeight = 0;
        (camera.Transform.Position, camera.Transform.WorldAngles) = (new(0, 30, 0), new(90, 0, 0));
        Play.Frames(1);
        // Seen from above, the ribbon lies flat: its corners have no height, and its starting
        // width of 2 reaches 1 metre to either side in z.
        Assert.Equal(new Rectangle(0, 0, 4, 0), Bounds);
        Assert.Equal(1, Quads.SelectMany(quad => quad).Max(corner => corner.Depth), 0.001f);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void ATrailCoversThePathOfItsLastSecondsAndDisappearsAtRest(int rate)
    {
        // At 12 metres per second, a quarter of a second covers 3 metres.
        var trail = At(new(-8, 0, 0)).Add<Trail>(trail => trail.Seconds = 0.25f);
        Play.Wait(1);
        Move(seconds: 1f / 6, speed: 12);
        Assert.Equal((-8, -6), Ends());
        Move(seconds: 1f / 3, speed: 12);
        Assert.Equal((-5, -2), Ends());
        // After a sixth of a second at rest, only a twelfth of a second of movement is left in the
        // trail, which is 1 metre.
        Move(seconds: 1f / 6, speed: 0);
        Assert.Equal((-3, -2), Ends());
        Move(seconds: 1f / 6, speed: 0);
        Assert.Empty(Quads);

        Move(seconds: 1f / 6, speed: 12);
        // After Clear, the jump to (8, 8) must not draw a streak from the old place.
        trail.Clear();
        trail.Transform.Position = new(8, 8, 0);
        Play.Frames(2);
        Assert.Empty(Quads);

        (float, float) Ends() => (MathF.Round(Bounds.Min.X, 2), MathF.Round(Bounds.Max.X, 2));

        // Both rates give whole numbers of frames, for example 5 and 24 for a sixth of a second.
        // Rounding keeps a float error in the product from adding a frame.
        void Move(float seconds, float speed)
        {
            for (var frame = 0; frame < MathF.Round(seconds * rate); frame++)
            {
                trail.Transform.Position += new Vector3(speed / rate, 0, 0);
                Game.Frame(1f / rate);
            }
        }
    }

    [Theory]
    [InlineData(false, 8)]
    [InlineData(true, 3)]
    public void ParticlesStartAtTheirObjectScaleWithItAndAlwaysFallDown(bool staysBehind, float x)
    {
        // Turned by 180 degrees and scaled by 2, the particle flies 2 metres to the left in one
        // second. It ends at 10 - 2 = 8 if it follows the object, or at 5 - 2 = 3 if it stays
        // behind. It falls by 1 metre in spite of the turn.
        var particleEmitter = Emit(new() { burst = 1, duration = 0, life = new(2), size = new(1), gravity = 1, direction = 0, spread = 0, speed = new(1), staysBehind = staysBehind });
        particleEmitter.Transform.Position = new(5, 0, 0);
        particleEmitter.Transform.LocalScale = new(2);
        particleEmitter.Transform.LocalAngles = new(0, 0, 180);
        Play.Frames(1);
        particleEmitter.Transform.Position = new(10, 0, 0);
        Play.Wait(1);
        Assert.True(Vector2.Distance(new(x, -1), Bounds.Center) < 0.05f, $"{Bounds.Center}");
        Assert.Equal(2, Bounds.Width, 0.001f);
    }

    [Fact]
    public void ParticlesBehindAFastObjectAreEvenlySpacedAndADeepFanIsACone()
    {
        var stream = Emit(new() { rate = 600, size = new(0.1f), staysBehind = true });
        // The object moves after each frame, so the five frames are drawn at x = 0 to 4. Ten
        // particles per frame are spread over each metre travelled.
        for (var frame = 0; frame < 5; frame++, stream.Transform.Position += Vector3.UnitX) Play.Frames(1);
        // Leaves out the particles of the first frame, when the object had not moved yet. Four
        // metres with ten particles each remain.
        var places = Quads.Select(quad => BoundsOf(quad).Center.X).Where(x => x > 0).Order().ToArray();
        Assert.All(places.Zip(places.Skip(1)), pair => Assert.Equal(0.1f, pair.Second - pair.First, 0.001f));
        Assert.InRange(places.Length, 39, 41);
        stream.Object.Destroy();

        Emit(new() { burst = 200, life = new(2), size = new(0.1f), speed = new(5), tilt = 90, spread = 60, deep = true });
        Play.Wait(1);
        // The particles are 5 metres away and at most 30 degrees off the axis, so their depth is
        // at least 5 * cos 30 = 4.33. The cone is up to 2 * 5 * sin 30 = 5 metres wide, plus the
        // particle size.
        Assert.All(Quads, quad => Assert.InRange(quad[0].Depth, 4.2f, 5));
        Assert.InRange(Bounds.Width, 4, 5.2f);
        Assert.InRange(Bounds.Height, 4, 5.2f);
    }

    [Fact]
    public void SpritesTrailsAndParticlesAllocateNoMemory()
    {
        var particleEmitter = Emit(new() { rate = 200, loops = true, speed = new(1, 3), size = new(1), staysBehind = true });
        particleEmitter.Object.Add<Trail>(trail => trail.Picture = arrow);
        particleEmitter.Object.Add<Polyline>(polyline => polyline.Points = [default, Vector3.One]);
        particleEmitter.Object.Add<Sprite>(sprite => sprite.Picture = arrow);
        var before = 0L;
        for (var frame = 0; frame < 400; frame++)
        {
            // The first 200 frames let buffers grow to their working size. Only the later 200 are
            // measured, and only on this thread.
            if (frame == 200) before = GC.GetAllocatedBytesForCurrentThread();
            particleEmitter.Transform.Position = new(MathF.Sin(frame / 10f), MathF.Cos(frame / 10f), 0);
            Play.Frames(1);
        }
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);
        // Proves that a full load was really drawn, since an empty scene would allocate nothing
        // either.
        Assert.InRange(Quads.Length, 201, int.MaxValue);
    }

    [WindowTheory]
    [InlineData(0)]
    [InlineData(5000)]
    public void SpritesAreDrawnInOneCallAndNeighboursHaveNoSeam(float x)
    {
        using var window = new GameWindow(new() { Hidden = true, Size = new(200) });
        camera.Transform.Position = new(x, 0, -50);
        // This sprite and the mirrored one after it meet at x - 2.03, which is pixel 79.7, so the
        // seam falls inside a pixel. The distant x of 5000 repeats this with less float precision.
        SpriteAt(new(x - 4.03f, 5, 0));
        SpriteAt(new(x - 0.03f, 5, 0)).Transform.LocalScale = new(-1, 1, 1);
        SpriteAt(new(x + 6, 5, 0));
        SpriteAt(new(x + 4, 5, -1), sprite => sprite.Additive = true);
        At(new(x, -5, 0)).Add<Polyline>(polyline =>
        {
            polyline.Points = [new(-8, 0, 0), new(8, 0, 0)];
            polyline.Widths = new(2);
            polyline.Picture = arrow;
            polyline.Repeats = 2;
            polyline.Shift = -0.25f;
        });
        window.Frame(0.01f);

        using var shot = SKBitmap.Decode(window.Screenshot());
        var red = SKColors.Red;
        var green = SKColors.Lime;
        // The mirrored neighbour continues in green where the first sprite ends in green, so a gap
        // would show at 79 or 80. At 150 the green half of the additive sprite lies over red,
        // which gives yellow.
        Assert.Equal([red, green, green, green, green, red, SKColors.Yellow], new[] { 50, 78, 79, 80, 81, 110, 150 }.Select(across => shot.GetPixel(across, 50)));
        // Two repeats take 80 pixels each from 20 on, and the shift moves the picture by a
        // quarter. Pixel 30 is at 0.125 - 0.25, which wraps to 0.875 in the green half.
        Assert.Equal([green, red, green, red, green], new[] { 30, 60, 100, 140, 170 }.Select(across => shot.GetPixel(across, 150)));
        Assert.InRange(window.DrawCalls, 1, 2); // and one for the sky
    }

    [WindowFact]
    public void AMeshParticleHidesSpritesBehindIt()
    {
        using var window = new GameWindow(new() { Hidden = true, Size = new(200) });
        var recipe = new ParticleRecipe { meshes = [Resources.Load<Mesh>("cube")!], burst = 1, size = new(3), colorOverLife = [new(0, 0, 1)] };
        At(new(5, 0, 0)).Add<ParticleEmitter>(particleEmitter => particleEmitter.Recipe = recipe);
        SpriteAt(new(5, 1.5f, 10), sprite => sprite.Order = 9);
        SpriteAt(new(5, -1.5f, -10));
        window.Frame(0.01f);

        using var shot = SKBitmap.Decode(window.Screenshot());
        // The cube covers rows 85 to 115. Row 80 shows the far sprite above it, and row 110 the
        // near sprite in front of it.
        Assert.Equal([SKColors.Lime, SKColors.Lime], [shot.GetPixel(160, 80), shot.GetPixel(160, 110)]);
        // The far sprite also covers row 90, but the cube hides it there although its order is 9.
        Assert.True(shot.GetPixel(160, 90) is { Red: < 60, Green: < 60, Blue: > 100 }, $"{shot.GetPixel(160, 90)}");
    }

    static SceneObject At(Vector3 place) => new("thing") { Transform = { Position = place } };

    /// <summary>
    /// The preparation runs while the component is added, before the picture is assigned.
    /// </summary>
    Sprite SpriteAt(Vector3 place, Action<Sprite>? prepare = null)
    {
        var sprite = At(place).Add(prepare);
        sprite.Picture = arrow;
        return sprite;
    }

    /// <summary>
    /// Writes the picture into the recipe it is given, so a recipe passed here is changed.
    /// </summary>
    ParticleEmitter Emit(ParticleRecipe recipe)
    {
        recipe.pictures = [arrow];
        return At(default).Add<ParticleEmitter>(particleEmitter => particleEmitter.Recipe = recipe);
    }

    /// <summary>
    /// Rounds to 1/1024 metre so that float noise does not break exact comparisons. Values such as
    /// 0.125 stay exact, because 1024 is a power of two.
    /// </summary>
    static Rectangle BoundsOf(IEnumerable<Vertex> corners)
    {
        var places = corners.Select(corner => Vector2.Round(corner.Position * 1024) / 1024).ToArray();
        var least = places.Aggregate(Vector2.Min);
        return new(least, places.Aggregate(Vector2.Max) - least);
    }
}
