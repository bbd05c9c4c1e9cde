using Gallery;
using Vrex;

namespace Framework.Tests.UI;

/// <summary>Tests for markers of objects in the 3D world. The camera is at the origin, looks along z and has a field of view of 90 degrees.</summary>
public class ItemContextTests
{
    static IMainCamera Look() => new SceneObject("Eye").Add<Camera>(camera => camera.FieldOfView = 90).Object.Add<GalleryCamera>();

    [Theory]
    [InlineData(5, 5, 10, 0.75f, 0.75f)]
    [InlineData(5, 0, -10, 0.75f, -1)]
    [InlineData(5, 20, -10, 0.25f, -1)]
    public void AWorldPointIsConvertedToAShareOfTheWindow(float x, float y, float z, float right, float up)
    {
        using var play = new Play();
        Display.Size = new(1000);
        Assert.InRange(Vector2.Distance(new(right, up), new Vector3(x, y, z).From3DToUI(Look())), 0, 0.001f);
    }

    [Theory, InlineData(540, 960), InlineData(1920, 960)]
    public void AWorldMarkerFollowsItsTargetAndFadesNearTheCamera(float width, float height)
    {
        using var play = new Play(("hud.json", """
            { "Canvas": {}, "children": [{ "name": "Item", "rect": { "at": "bottom left" }, "WidgetGroup": {}, "ItemContext": { "canvasGroup": "Item" } }] }
            """));
        Display.Size = new(width, height);
        var item = Resources.Load<Template>("hud")!.Create().GetBelow<ItemContext>()!;
        var target = new SceneObject("Target").Transform;
        target.Position = new(0, -1, 100);
        item.SetTarget(target);
        Play.Frames(5);
        Assert.Equal(Vector2.Zero, item.Transform.Offset);

        var camera = Look();
        Play.Frames(3);
        Assert.Equal(Display.Size / 2, item.Transform.Position.AsVector2());

        var before = item.Transform.Offset;
        target.Position += new Vector3(10, 0, 0); // 96 units
        Play.Frames(1);
        Assert.Equal(96 * Clock.SmoothingFactor(15), item.Transform.Offset.X - before.X, 0.01f);

        // The camera turns after everything else in the frame. Only the target's own movement may glide.
        Play.Wait(1);
        RoutineScheduler.Start(Turn());
        for (var frame = 0; frame < 20; frame++)
        {
            Play.Frames(1);
            Assert.Equal(0, Vector2.Distance(Play.PlaceOf(target.Position + item.localOffset), item.Transform.Position.AsVector2()), 0.3);
        }
        camera.Transform.LocalAngles = Vector3.Zero;

        foreach (var (place, opacity) in new[] { (new Vector3(10, 0, 10), 0.5f), (new(0, 0, -10), 0) })
        {
            target.Position = place;
            Play.Frames(1);
            Assert.Equal(opacity, item.canvasGroup!.Opacity, 0.001f);
        }
        item.SetTarget(null);
        Assert.False(item.Object.Active);
        Assert.Empty(play.Errors);

        IEnumerator<Wait> Turn()
        {
            for (var frame = 0; frame < 20; frame++)
            {
                yield return Wait.NextFrame;
                camera.Transform.LocalAngles += new Vector3(0, 1, 0);
            }
        }
    }
}
