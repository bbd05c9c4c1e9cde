using static Shooter.Tests.BattleScreen;

namespace Shooter.Tests;

/// <summary>The cameras near the edge of a ground, beyond which there is only scenery.</summary>
public class GroundEdgeTests
{
    /// <summary>A unit that has its back to the edge is left out. Its camera may be beyond the edge, since it doesn't see the scenery there.</summary>
    [Theory]
    [InlineData("sandpit", 10, 17.4f, 18)] // right before the planks
    [InlineData("pool", 0, 41.5f, 44)]
    public void TheCameraStaysInsideTheEdgeWhileTheUnitFacesItOrMovesAlongIt(string map, float x, float z, float edge)
    {
        using var game = WithIdleBots(map);
        for (var angle = -120; angle <= 120; angle += 10)
        {
            var eye = LookFrom(new(x, 0, z), angle);
            Assert.True((map == "pool" ? eye.Length() : eye.Z) < edge, $"{eye} at {angle}°");
        }
    }

    [Fact]
    public void TheHeadNeverHidesTheTargetWhileASoldierTurnsBeforeTheEdge()
    {
        using var game = WithIdleBots();
        for (var angle = 0; angle < 360; angle += 15)
        {
            LookFrom(new(-16.2f, 0, 17.2f), angle);
            var head = Camera.Main!.ToViewport(Me.Transform.Position + 1.7f * Vector3.UnitY);
            Assert.True(Math.Abs(head.X - 0.5f) > 0.1f || head.Y < 0.4f, $"{head} at {angle}°");
        }
    }

    [Theory]
    [InlineData(26, 16, 1280, 800), InlineData(-26, -16, 1280, 800), InlineData(26, -16, 450, 800), InlineData(-26, 16, 450, 800)]
    [InlineData(-26, -16, 1280, 720), InlineData(-26, 16, 500, 800), InlineData(-26, -16, 800, 800)]
    public void TheViewFromAboveShowsMostlyGroundAndTheCarInACornerClearOfThePanels(float x, float z, int width, int height)
    {
        using var game = WithIdleBots("tank_pit");
        Display.Size = new(width, height);
        LookFrom(new(x, 0, z), 0);
        var car = Camera.Main!.ToViewport(Me.Transform.Position);
        Assert.True(car is { X: > 0.2f and < 0.8f, Y: > 0.2f and < 0.8f }, $"{car}");
        foreach (var part in (ReadOnlySpan<Vector3>)[new(-1.2f, 0, -1.2f), new(1.2f, 0, -1.2f), new(-1.2f, 1, 1.2f), new(1.2f, 1, 1.2f)])
            Assert.DoesNotContain(Play.PathsAt(Play.PlaceOf(Me.Transform.Position + part)), path => path.Contains("/Hint/") || path.Contains("1_Feed/"));
        var middle = NavigationArea.Current!.Transform.Position;
        Assert.InRange(Math.Abs((Camera.Main.RayThrough(new(x > 0 ? width : 0, height / 2f)).AtHeight(0)!.Value - middle).X), 28, 37);
        var scenery = Enumerable.Range(0, height).Count(y => Math.Abs((Camera.Main.RayThrough(new(width / 2f, y)).AtHeight(0)!.Value - middle).Z) > 19);
        Assert.True(scenery < 0.35f * height, $"{scenery} of {height} pixels from top to bottom");
    }

    [Theory, InlineData(-16), InlineData(0), InlineData(16)]
    public void TheViewFromAboveNeverJumpsWhileTheWindowIsMadeWider(float z)
    {
        using var game = WithIdleBots("tank_pit");
        Display.Size = new(400, 800);
        var before = LookFrom(new(-20, 0, z), 0);
        for (var width = 410; width <= 1300; width += 10)
        {
            Display.Size = new(width, 800);
            Play.Frames(1);
            var now = Camera.Main!.Transform.Position - NavigationArea.Current!.Transform.Position;
            Assert.True(Vector2.Distance(new(before.X, before.Z), new(now.X, now.Z)) < 1.5f, $"{before} {now} at {width}");
            before = now;
        }
    }

    /// <summary>Moves the player's unit, turns it by an angle from z to x, and returns the camera's place on the ground.</summary>
    static Vector3 LookFrom(Vector3 place, float angle)
    {
        var middle = NavigationArea.Current!.Transform.Position;
        Me.Transform.Object.Get<HitPointsSystem>()!.RespawnReceive(middle + place, EulerAngles.ToRotation(new(0, angle, 0)));
        Play.Wait(1);
        return (Camera.Main!.Transform.Position - middle) with { Y = 0 };
    }
}
