/*
 * Checks the geometry of transforms: rectangles anchored to their parent, rotations, changes of
 * parent and the conversion of angles. Each test that needs objects creates them inside its own
 * Play. Expected values are worked out by hand, with y pointing up and a rectangle's origin in its
 * middle.
 */
namespace Engine.Tests;

public class TransformTests
{
    [Fact]
    public void AnchoredRectanglesFollowTheEdgesOfTheirParent()
    {
        using var play = new Play(("panel.json", """
            { "rect": { "size": [400, 200] }, "children": [
                { "name": "title", "rect": { "at": "top wide", "offset": [0, -30], "size": [-40, 60] } },
                { "name": "inside", "rect": { "fill": [10, 20, 30, 40] } },
                { "name": "corner", "rect": { "at": "bottom right", "pivot": [1, 0], "size": [50, 50] } }] }
            """));
        var panel = Resources.Load<Template>("panel")!.Create();
        (Vector2 Size, Vector3 Position) Of(string name) => (panel.Find(name)!.Transform.Size, panel.Find(name)!.Transform.LocalPosition);

        // The top edge is at 100, so an offset of -30 gives 70, and the width is 400 - 40.
        Assert.Equal((new Vector2(360, 60), new Vector3(0, 70, 0)), Of("title"));
        // The margins are left, top, right and bottom: the width is 400 - 10 - 30, and the middle
        // moves by (10 - 30) / 2 and (40 - 20) / 2.
        Assert.Equal((new Vector2(360, 140), new Vector3(-10, 10, 0)), Of("inside"));
        // The position is that of the pivot, here the corner's own bottom right, which lies on the
        // parent's.
        Assert.Equal((new Vector2(50, 50), new Vector3(200, -100, 0)), Of("corner"));

        panel.Transform.Size = new(600, 300);
        Assert.Equal((new Vector2(560, 60), new Vector3(0, 120, 0)), Of("title"));
        Assert.Equal(new Vector3(300, -150, 0), Of("corner").Position);
    }

    /// <summary>Each turn rounds the rotation a little. Its length would grow or shrink, and the objects below would move away.</summary>
    [Fact]
    public void AnObjectThatTurnsInEachFrameOfANightKeepsItsShape()
    {
        using var play = new Play();
        var ship = new SceneObject("ship").Transform;
        var turn = EulerAngles.ToRotation(new(0, 10f / 60, 0));
        // 2,160,000 turns of a sixth of a degree, enough for tiny rounding errors to add up.
        for (var frame = 0; frame < 10 * 3600 * 60; frame++) ship.LocalRotation *= turn;
        Assert.Equal(1, ship.PointToWorld(Vector3.UnitZ).Length(), 0.0001f);
    }

    [Fact]
    public void TheDefaultRotationMeansNotTurned()
    {
        using var play = new Play();
        var ship = new SceneObject("ship").Transform;
        ship.LocalAngles = new(0, 90, 0);
        // The default quaternion is four zeros, not the identity, and must be read as no rotation.
        ship.LocalRotation = default;
        Assert.Equal(Vector3.UnitZ, ship.PointToWorld(Vector3.UnitZ));
        ship.Rotation = default;
        Assert.Equal(Vector3.UnitZ, ship.PointToWorld(Vector3.UnitZ));
    }

    [Fact]
    public void ChangingTheParentKeepsTheWorldPositionUnlessAskedNotTo()
    {
        using var play = new Play();
        var dock = new SceneObject("dock").Transform;
        dock.LocalPosition = new(100, 0, 0);
        dock.LocalScale = new(2);
        dock.LocalAngles = new(0, 0, 90);
        var ship = new SceneObject("ship").Transform;
        ship.LocalPosition = new(10, 20, 0);

        ship.SetParent(dock);
        Assert.Equal(10, ship.Position.X, 3);
        Assert.Equal(20, ship.Position.Y, 3);
        Assert.Equal(1, ship.WorldScale.X, 3);
        // To stay unturned in the world, the ship needs -90 degrees within the dock, which is
        // reported as 270.
        Assert.Equal(270, ship.LocalAngles.Z, 2);

        ship.SetParent(null);
        ship.LocalPosition = new(0, 5, 0);
        ship.SetParent(dock, stay: false);
        // The local (0, 5) is doubled to (0, 10), turned by 90 degrees to (-10, 0) and moved by
        // 100, which gives 90.
        Assert.Equal(90, ship.Position.X, 3);
    }

    [Theory]
    [InlineData(0, 0, 30)]
    [InlineData(0, 180, 0)]
    [InlineData(40, 50, 60)]
    [InlineData(90, 20, 0)]
    [InlineData(350, 10, 359)]
    public void AnglesAreUnchangedAfterConversionToARotationAndBack(float x, float y, float z)
    {
        // At x = 90 the other two angles turn about the same axis, and many pairs describe one
        // rotation. The row with 90 expects the pair whose z is 0.
        var angles = EulerAngles.From(EulerAngles.ToRotation(new(x, y, z)));
        Assert.Equal(x, angles.X, 0.1f);
        Assert.Equal(y, angles.Y, 0.1f);
        Assert.Equal(z, angles.Z, 0.1f);
    }
}
