using SkiaSharp;

namespace Engine.Tests;

/// <summary>Draws objects on a white floor, seen from above. A metre is 20 pixels, and the origin is in the middle of the window.</summary>
public class MeshViewTests
{
    const int Side = 200, Metre = 20;

    static readonly (string, string)[] files =
    [
        ("layers.json", """{ "names": ["Default", "Hands"] }"""),
        ("cube.model", "light shade=0\nbox team"),
        ("floor.model", "light shade=0\nflat size=30 team"),
        ("arm.model", "light shade=0\nhinge at=0,3,0 swing=1.57\nbox size=1,2,.2 at=0,2,0 team limb=1"),
        ("stripes.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 2 2"><rect width="1" height="2" fill="#00f"/></svg>"""),
        ("striped.json", """{ "picture": "stripes", "tile": 2 }"""),
        ("cover.json", """{ "givesWay": true }"""),
        ("thing.json", """{ "MeshView": { "mesh": "cube", "material": "#ff0000", "shadow": "None" } }"""),
        ("yard.json", """
            { "children": [
                { "name": "Eye", "rect": { "offset": [0, 20, 0], "rotation": [90, 0, 0] }, "Camera": { "halfHeight": 5, "visibleLayers": "Default" } },
                { "name": "Sky", "rect": { "rotation": [45, 90, 0] }, "Sky": { "sunColor": 1.0607, "skyLight": 0.25 } },
                { "name": "Floor", "MeshView": { "mesh": "floor", "shadow": "None" } } ] }
            """),
    ];

    static MeshView Put(float x, float y, float z, Action<MeshView>? dress = null)
    {
        var view = Resources.Load<Template>("thing")!.Create().Get<MeshView>()!;
        view.Transform.Position = new(x, y, z);
        dress?.Invoke(view);
        return view;
    }

    static GameWindow OpenYard(bool hasCard = false)
    {
        var window = new GameWindow(new() { Hidden = true, Size = new(Side) });
        if (hasCard) Device.Graphics = "a card";
        Play.Open("yard");
        return window;
    }

    /// <summary>Draws a frame and returns the colours at some positions. Each has a digit for red, green and blue: 0 for none, 5 for about half, 9 for full, ? for anything else.</summary>
    static string[] Look(GameWindow window, params (float X, float Z)[] places)
    {
        window.Frame(0.01f);
        using var shot = SKBitmap.Decode(window.Screenshot());
        return [.. places.Select(place => shot.GetPixel((int)(Side / 2 + place.X * Metre), (int)(Side / 2 - place.Z * Metre)))
            .Select(seen => $"{Digit(seen.Red)}{Digit(seen.Green)}{Digit(seen.Blue)}")];

        static char Digit(byte part) => part switch { < 60 => '0', > 110 and < 190 => '5', > 240 => '9', _ => '?' };
    }

    [WindowFact]
    public void ANewWindowDoesNotShowTheFormerGame()
    {
        using (new Play(files))
        using (var window = OpenYard()) Assert.Equal(["999"], Look(window, (0, 0)));
        using var play = new Play();
        using var next = new GameWindow(new() { Hidden = true, Size = new(Side) });
        using var shot = SKBitmap.Decode(next.Screenshot());
        Assert.Equal(SKColors.Black, shot.GetPixel(Side / 2, Side / 2));
    }

    [WindowFact]
    public void TheOldSceneKeepsItsLightInTheFrameOfASceneChange()
    {
        using var play = new Play([.. files, ("night.json", """{ "children": [{ "Sky": { "sunColor": 0, "skyLight": 0, "groundLight": 0 } }] }""")]);
        using var window = OpenYard();
        var lit = Look(window, (0, 0));
        Scene.Load("night");
        Assert.Equal(lit, Look(window, (0, 0)));
        Assert.Equal("night", Scene.Name);
    }

    /// <summary>The banner covers the lower half of the window. So the upper half shows the whole scene, half as large.</summary>
    [WindowTheory, InlineData(false), InlineData(true)]
    public void The3DWorldIsDrawnAboveTheBanner(bool hasCard)
    {
        using var play = new Play(files);
        using var window = OpenYard(hasCard);
        Display.BottomInset = Side / 2;
        Put(0, 0, -4, view => view.Transform.LocalScale = new(2));
        var banner = new SceneObject("Banner", new SceneObject("Canvas").Add<Canvas>(canvas => canvas.FillsWindow = true).Transform);
        (banner.Transform.AnchorMin, banner.Transform.AnchorMax, banner.Transform.ExtraSize) = (Vector2.Zero, new(1, 0.5f), Vector2.Zero);
        banner.Add<ColorBox>(box => box.Color = new(0, 1, 0));
        Assert.Equal(["999", "900", "090"], Look(window, (0, 1.2f), (0, 0.5f), (0, -0.1f)));
    }

    [Fact]
    public void AMeshCountsAsSeenIfACameraForItsLayerShowsAnyPartOfIt()
    {
        using var play = new Play(files);
        Play.Open("yard");
        var holder = new SceneObject("Holder");
        MeshView[] views =
        [
            Put(0, 0, 0), Put(9, 0, 0, view => view.Transform.LocalScale = new(14)), Put(9, 0, 0), Put(0, 25, 0),
            Put(0, 0, 0, view => view.Object.Layer = Layers.Named("Hands")), Put(0, 0, 0, view => view.Transform.SetParent(holder.Transform)),
        ];
        holder.Destroy();
        Play.Frames(1);
        Assert.Equal([true, true, false, false, false, false], views.Select(view => view.IsSeen));
        Assert.Equal(3, Camera.Main!.Meshes.Opaque.Count);

        Camera.Main.Enabled = false;
        Play.Frames(1);
        Assert.False(views[0].IsSeen);
    }

    /// <summary>Otherwise the shape of a mesh would flicker while it hops or pulses.</summary>
    [Fact]
    public void AMeshWithDetailsLosesThemOnlyWhenItIsMuchSmaller()
    {
        using var play = new Play(files);
        Display.Quality = Quality.Low;
        Play.Open("yard");
        var ball = Put(0, 0, 0, view => view.Mesh = Mesh.FromText("ball"));
        Assert.Equal([false, true, true, false, false], new[] { 0.2f, 0.25f, 0.2f, 0.15f, 0.2f }.Select(HasDetails));

        bool HasDetails(float scale)
        {
            ball.Transform.LocalScale = new(scale);
            Play.Frames(1);
            Camera.Main!.Meshes.Opaque.Sort();
            return Camera.Main.Meshes.Opaque.Runs.ToArray().Any(run => run.Kind.Mesh == ball.Mesh);
        }
    }

    [WindowTheory, InlineData(false), InlineData(true)]
    public void MeshesAreDrawnWithTheirMaterialTheirSwingAndTheirMirroring(bool hasCard)
    {
        using var play = new Play(files);
        using var window = OpenYard(hasCard);
        Put(-4, 1, 4);
        Put(-2, 1, 4, view => view.Material = new() { Color = new(0, 1, 0) });
        Put(0, 0, 4, view => view.Transform.LocalScale = new(-1, 1, 1)); // its far side is under the floor
        Put(2, 3, 4, view => view.Material = new() { Color = new(0, 0, 1, 0.5f) });
        Put(2.5f, 1, 4);
        Put(0, 1, 0, view => (view.Material, view.Transform.LocalScale) = (Resources.Load<Material>("striped")!, new(8, 1, 1)));
        Put(0, 0, -2, view =>
        {
            view.Mesh = Resources.Load<Mesh>("arm");
            view.Phase = MathF.PI / 2;
            view.Swing = 1;
        });
        Put(2, 0, -2, view => (view.Mesh, view.Phase) = (Resources.Load<Mesh>("arm"), MathF.PI / 2));

        Assert.Equal(["999", "900", "090", "900", "559", "505"], Look(window, (4, -4), (-4, 4), (-2, 4), (0, 4), (1.7f, 4), (2.3f, 4)));
        Assert.Equal(["009", "999", "009"], Look(window, (0.5f, 0), (1.5f, 0), (-3.5f, 0)));
        Assert.Equal(["900", "999"], Look(window, (0, -3.5f), (2, -3.5f)));
        Assert.Empty(play.Errors);
    }

    [WindowTheory, InlineData(false), InlineData(true)]
    public void ShadowsFallAwayFromTheSunAndFollowTheirObjects(bool hasCard)
    {
        using var play = new Play(files);
        using var window = OpenYard(hasCard);
        var caster = Put(0, 3, 3, view => view.Shadow = Shadow.Cast);
        Put(-7, 3, 0, view => view.Shadow = Shadow.Cast); // out of sight itself
        Put(0, 3, 0);
        Put(0, 3, -3, view => view.Shadow = Shadow.Blob);
        Assert.Equal(["555", "900", "555", "999", hasCard ? "555" : "999"], Look(window, (3, 3), (0, 3), (-4, 0), (3, 0), (3, -3)));

        caster.Transform.Position = new(0, 3, 1.5f);
        Assert.Equal(["999", "555"], Look(window, (3, 3), (3, 1.5f)));

        Put(-3, hasCard ? 0.1f : 3, -3, view => (view.Shadow, view.Floor) = (Shadow.Blob, Play.Find("Floor").Transform));
        Assert.NotEqual("999", Look(window, (hasCard ? -2.45f : -2, -3))[0]);
    }

    /// <summary>Shadows have pixels, too. If a surface shaded itself, they would show as stripes, most of all where the sun shines along it.</summary>
    [WindowTheory, InlineData(false), InlineData(true)]
    public void ASurfaceDoesNotShadeItselfWhereverTheSunStands(bool hasCard)
    {
        using var play = new Play(files);
        using var window = OpenYard(hasCard);
        Put(0, 0, 0, view => (view.Shadow, view.Transform.LocalScale) = (Shadow.Cast, new(12, 1, 12)));
        var sun = Scene.FindComponent<Sky>()!.Transform;
        var striped = new List<Vector3>();
        for (var height = 10; height < 90; height += 20)
            for (var direction = 0; direction < 360; direction += 15)
            {
                sun.LocalAngles = new(height, direction, 0);
                window.Frame(0.01f);
                using var shot = SKBitmap.Decode(window.Screenshot());
                var steps = Enumerable.Range(1, Side - 1).Select(i => Math.Abs(shot.GetPixel(i, i).Red - shot.GetPixel(i - 1, i - 1).Red));
                if (steps.Max() > 1) striped.Add(sun.LocalAngles);
            }
        Assert.Equal([], striped);
    }

    [WindowFact]
    public void FogHidesDistantMeshesAndALaterCameraDrawsOverNearerOnes()
    {
        using var play = new Play(files);
        using var window = OpenYard();
        var sky = Scene.FindComponent<Sky>()!;
        sky.Fog = new(0, 0, 1);
        sky.FogRange = new(12, 18);
        Put(0, 15, 0);
        Put(0.5f, 10, 0, view => (view.Object.Layer, view.Material) = (Layers.Named("Hands"), new() { Color = new(0, 1, 0) }));
        new SceneObject("Over", Camera.Main!.Transform).Add<Camera>(over =>
        {
            over.DrawOrder = 1;
            over.HalfHeight = 5;
            over.VisibleLayers = LayerMask.Of("Hands");
        });

        Assert.Equal(["009", "900", "090"], Look(window, (3, 3), (-0.25f, 0), (0.25f, 0)));
    }

    [WindowFact]
    public void JoinedTransparentMeshesShowOnlyTheirOutsideInFewDrawCalls()
    {
        using var play = new Play(files);
        using var window = OpenYard();
        Mesh[] meshes = [Resources.Load<Mesh>("cube")!, Mesh.FromText("light shade=0\nbox team")];
        var faint = new Material { Color = new(0, 0, 1, 0.5f), Joined = true };
        for (var i = 0; i < 8; i++) Put(0, 1 + i, 0, view => (view.Mesh, view.Material) = (meshes[i % 2], faint));

        Assert.Equal(["559"], Look(window, (0, 0)));
        Assert.Equal(5, window.DrawCalls); // the floor, and depth and colour of each mesh
    }

    /// <summary>The camera looks down from 20 m, and keeps two places in sight that are 5 m above the floor.</summary>
    [WindowTheory, InlineData(false), InlineData(true)]
    public void AMeshGivesWayAsAWholeWhileItHidesWhatTheCameraKeepsInSight(bool hasCard)
    {
        using var play = new Play(files);
        using var window = OpenYard(hasCard);
        (Camera.Main!.HalfHeight, Camera.Main.FieldOfView) = (0, float.RadiansToDegrees(2 * MathF.Atan(5f / 20)));
        var blue = Resources.Load<Material>("cover:#0000ff")!;
        var filled = Mesh.FromText("light shade=0\nbox team\nbox size=.5 team"); // whose inner box must not show
        var hiding = Put(0, 8, 0, view => (view.Mesh, view.Material, view.Transform.LocalScale) = (filled, blue, new(1, 1, 5)));
        Put(1, 8, 0, view => (view.Material, view.Transform.LocalScale) = (Material.Default, new(0.5f, 1, 5)));
        Put(-2, 8, 0, view => (view.Material, view.Transform.LocalScale) = (blue, new(1, 1, 5))); // beside the places
        Put(3, 3, 0, view => (view.Material, view.Transform.LocalScale) = (blue, new(1, 1, 5))); // below them
        var arch = Put(0, 8, 4, view => (view.Mesh, view.Material) = (Mesh.FromText("light shade=0\nbox at=-2,0,0 team\nbox at=2,0,0 team"), blue));
        Camera.Main.LineOfSight = new(new(0, 5, 0), new(0, 5, 5), Opacity: 0.5f);
        Play.Wait(1);
        Assert.Equal(["559", "559", "999", "009", "009"], Look(window, (0, 0), (0, -3.5f), (1.7f, 0), (-3.3f, 0), (3.5f, 0)));
        Assert.Equal((true, false), (hiding.IsGivingWay, arch.IsGivingWay));

        Camera.Main.LineOfSight = null;
        Play.Wait(1);
        Assert.Equal("009", Look(window, (0, 0))[0]);
    }

    [WindowFact]
    public void AMeshThatGivesWayHidesNoParticlesBehindItAndShowsNothingFromInside()
    {
        using var play = new Play([.. files, ("red.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1 1"><rect width="1" height="1" fill="#f00"/></svg>""")]);
        using var window = OpenYard();
        (Camera.Main!.HalfHeight, Camera.Main.FieldOfView) = (0, float.RadiansToDegrees(2 * MathF.Atan(5f / 20)));
        Camera.Main.LineOfSight = new(new(0, 5, 0), new(0, 5, 0), Opacity: 0.5f);
        var wall = Put(0, 8, 0, view => (view.Material, view.Transform.LocalScale) = (Resources.Load<Material>("cover:#0000ff")!, new(6, 1, 6)));
        var flash = new SceneObject("Flash");
        (flash.Transform.Position, flash.Transform.LocalAngles) = (new(0, 6, 0), new(90, 0, 0));
        flash.Add<Sprite>(sprite => (sprite.Picture, sprite.UnitSize) = (Resources.Load<Picture>("red"), 1));
        Play.Wait(1);
        Assert.Equal("505", Look(window, (0, 0))[0]);

        wall.Transform.Position = new(0, 20, 0);
        wall.Mesh = Mesh.FromText("light shade=0\nbox team\nbox size=.2 at=0,-.4,0 team"); // whose inner box would float before the camera
        wall.Transform.LocalScale = new(6);
        Assert.Equal("900", Look(window, (0, 0))[0]);
    }

    [WindowFact]
    public void EqualMeshesShareADrawCallAndAreFreedWithTheirScene()
    {
        using var play = new Play(files);
        using var window = OpenYard();
        var made = new List<WeakReference>();
        for (var scene = 0; scene < 50; scene++)
        {
            Play.Open("yard");
            made.Add(PutOwnMeshes());
            window.Frame(0.01f);
            Assert.Equal((2, 3), (window.GpuResourceCount, window.DrawCalls)); // the floor, the copies, their shadows
        }
        GC.Collect();
        Assert.Single(made, mesh => mesh.IsAlive);

        static WeakReference PutOwnMeshes()
        {
            var mesh = Mesh.FromText("box");
            for (var i = 0; i < 100; i++) Put(i / 25f, 1, 0, view => (view.Mesh, view.Shadow) = (mesh, Shadow.Cast));
            return new(mesh);
        }
    }
}
