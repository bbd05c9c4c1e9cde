using SkiaSharp;

namespace Engine.Tests;

public class ModelTests
{
    /// <summary>Returns the volume of a mesh. It is only right if the surface is closed and all triangles face outwards.</summary>
    static float VolumeOf(Mesh mesh) => Triangles(mesh).Sum(at => Vector3.Dot(at[0].Position, Vector3.Cross(at[1].Position, at[2].Position))) / 6;

    static IEnumerable<MeshVertex[]> Triangles(Mesh mesh) => mesh.Triangles.ToArray().Select(number => mesh.Vertices[number]).Chunk(3);

    static string Bounds(Mesh mesh) => string.Join(" ", from corner in new[] { mesh.Min, mesh.Max } select Rounded(corner));
    static string Rounded(Vector3 point) => FormattableString.Invariant($"{Math.Round(point.X, 1) + 0},{Math.Round(point.Y, 1) + 0},{Math.Round(point.Z, 1) + 0}");

    [Theory]
    [InlineData("box size=1,2,3", "-0.5,-1,-1.5 0.5,1,1.5", 6)]
    [InlineData("box size=2 bevel=.2", "-1,-1,-1 1,1,1", 7.56)]
    [InlineData("box size=2 top=0", "-1,-1,-1 1,1,1", 2.67)]
    [InlineData("cylinder r=1 r2=.5 h=2 sides=64", "-1,0,-1 1,2,1", 3.66)]
    [InlineData("cone r=1 h=3 sides=64", "-1,0,-1 1,3,1", 3.14)]
    [InlineData("ball r=1 sides=64 rings=16", "-1,0,-1 1,2,1", 4.18)]
    [InlineData("capsule r=1 h=3 sides=64 rings=16", "-1,0,-1 1,3,1", 7.31)]
    [InlineData("egg size=2,4,1 sides=64", "-1,-2,-0.5 1,2,0.5", 4.18)]
    [InlineData("band r=1 from=0 to=90 sides=64 rings=16", "-1,0,-1 1,1,1", 2.09)]
    [InlineData("ring r=2 tube=.5 sides=64", "-2.4,-0.5,-2.4 2.4,0.5,2.4", 8.15)]
    [InlineData("ring r=2 tube=.5 sides=64 part=.25", "0,-0.5,0 2.4,0.5,2.4", 2.04)]
    [InlineData("rod points=0,0,0,3,0,0 r=.5 sides=64", "-0.5,-0.5,-0.5 3.5,0.5,0.5", 2.8)]
    [InlineData("lathe points=0,0,1,0,1,1,0,1 sides=4", "-1,0,-1 1,1,1", 2)]
    [InlineData("extrude points=0,0,0,2,1,2,1,1,2,1,2,0,0,0 depth=2", "0,0,-1 2,2,1", 6)] // hollow, with the clock, and closed by hand
    [InlineData("side points=0,0,3,0,0,1 depth=2", "-1,0,0 1,1,3", 3)]
    [InlineData("slab size=4,1,2 round=.5", "-2,-0.5,-1 2,0.5,1", 7.81)]
    [InlineData("flat size=2,0,3 at=0,1,0", "-1,1,-1.5 1,1,1.5", 2)]
    [InlineData("panel size=2,3,0 out=1", "-1,-1.5,1 1,1.5,1", 2)]
    [InlineData("box scale=1,1,2 out=3 turn=0,90,0 at=0,5,0", "2,4.5,-0.5 4,5.5,0.5", 2)]
    [InlineData("box at=2,0,3 mirror=xz", "-2.5,-0.5,-3.5 2.5,0.5,3.5", 4)]
    [InlineData("box at=0,0,2 repeat=2 spin=90 step=0,3,0 # a stair", "-0.5,-0.5,-0.5 2.5,3.5,2.5", 2)]
    [InlineData("use model=brick scale=2 mirror=x", "-5,-1,-1 5,1,1", 16)]
    public void EachModelShapeHasTheRightSizeVolumeAndDirectionOfItsFaces(string line, string bounds, float volume)
    {
        using var play = new Play(("Models/brick.model", "box at=2,0,0"));
        var mesh = Mesh.FromText(line);

        Assert.Empty(play.Errors);
        Assert.Equal(bounds, Bounds(mesh));
        Assert.Equal(volume, VolumeOf(mesh), 0.03f);
        Assert.All(Triangles(mesh), at => Assert.InRange(Vector3.Dot(at[0].Facing, Vector3.Cross(at[1].Position - at[0].Position, at[2].Position - at[0].Position)), float.Epsilon, float.MaxValue));
    }

    [Fact]
    public void AnInsertedModelTakesColourLimbAndLightFromTheOuterModel()
    {
        using var play = new Play(
            ("Toys/arm.model", "light shade=.9 glow=20\nhinge limb=2 at=0,1,0 swing=.5\nbox color=ff0000 tint=.5 glow=1"),
            ("Toys/doll.model", "use model=arm at=0,3,0 color=0000ff limb=2\nlight glow=4\nuse model=arm"));
        var doll = Resources.Load<Mesh>("Toys/doll")!;
        var dressed = doll.Vertices[0];
        var bare = doll.Vertices[^1];

        Assert.Equal((2, 5, 255), (dressed.Limb, dressed.Glow, dressed.Shade));
        Assert.True(dressed.ColorIn(Color.White) is { R: > 0.49f and < 0.51f, G: 0, B: > 0.49f and < 0.51f }, $"{dressed.ColorIn(Color.White)}");
        Assert.Equal(0.5f, bare.ColorIn(Color.White).G, 0.01f);
        Assert.InRange(bare.Shade, 190, 250);
        Assert.Equal(new(0, 1, 0, 0.5f), doll.Hinges[2]);
    }

    [Theory]
    [InlineData("cube", "there is no shape \"cube\"")]
    [InlineData("box size=1,x,2", "expected numbers for \"size\"")]
    [InlineData("box at=NaN", "expected numbers for \"at\"")]
    [InlineData("box size=1,2", "expected one or three numbers")]
    [InlineData("box color=mud", "expected a colour")]
    [InlineData("box limb=8", "from 0 to 7 for \"limb\"")]
    [InlineData("ball sides=1e9", "from 3 to 128 for \"sides\"")]
    [InlineData("extrude points=0,0,1,1", "at least 3 points")]
    [InlineData("use model=nothing", "the name of another model")]
    [InlineData("hinge swnig=1", "\"hinge\" has no \"swnig\"")]
    public void AnErrorInAModelFileIsLoggedWithItsLineAndTheOtherShapesAreBuilt(string line, string complaint)
    {
        using var play = new Play(("toy.model", $"# A toy.\nbox\n{line}\nbox at=2,0,0"));
        var toy = Resources.Load<Mesh>("toy")!;

        Assert.Equal(2, VolumeOf(toy.LowDetail), 0.01f);
        Assert.StartsWith("toy.model: line 3: ", Assert.Single(play.Errors));
        Assert.Contains(complaint, play.Errors.Single());
    }

    [Theory, InlineData("box bevel=.1", 1), InlineData("fine\nbox bevel=.1", 0.945f)]
    public void OnlyAFineModelKeepsItsBevelsAtLowDetail(string text, float volume)
    {
        using var play = new Play();
        Assert.Equal(volume, VolumeOf(Mesh.FromText(text).LowDetail), 0.001f);
    }

    [Fact]
    public void ShapesBeyondTheVertexLimitAreLeftOutWithAnError()
    {
        using var play = new Play(("heap.model", "ball sides=64 rings=16 repeat=40 step=1,0,0\nbox\nbox"));
        Assert.InRange(Resources.Load<Mesh>("heap")!.Vertices.Length, 60_000, Mesh.MaxVertices);
        Assert.Equal(["heap.model: line 1: a mesh has room for 65536 corners only."], play.Errors);
    }

    [Fact]
    public void AModelUsedAsAPictureShowsItsFrontInTheGivenColour()
    {
        using var play = new Play(("sign.model", "light shade=0\npicture turn=180\nbox size=1,2,.2 at=.5,0,0 team\nbox size=1,1,.2 at=-.5,-.5,0 color=00ff00"));
        SKColor At(string path, int x, int y)
        {
            using var pixels = Resources.Load<Picture>(path)!.ToBitmap(100, 100);
            return pixels.GetPixel(x, y);
        }

        SKColor red = At("sign:#ff0000", 25, 25), blue = At("sign:#0000ff", 25, 25), green = At("sign:#ff0000", 75, 75), ink = At("sign:inked", 50, 25);
        Assert.True(red is { Red: > 200, Green: 0, Alpha: 255 }, $"its right is our left: {red}");
        Assert.True(blue is { Red: 0, Blue: > 200 }, $"{blue}");
        Assert.True(green is { Red: 0, Green: > 200 }, $"{green}");
        Assert.True(ink is { Red: < 60, Blue: < 100, Alpha: 255 }, $"{ink}");
        Assert.Equal(0, At("sign:#ff0000", 75, 25).Alpha);
        Assert.Equal(255, At("sign:#ff0000:mirrored", 75, 25).Alpha);
        Assert.Equal(SKColors.Black, At("sign:#ff0000:#000000", 75, 75));
    }
}
