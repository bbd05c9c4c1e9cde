using static Shooter.Tests.BattleScreen;

namespace Shooter.Tests;

/// <summary>Choice of the point at which a dead player respawns, and what he then sees.</summary>
public class RespawnPointTests
{
    [Fact]
    public void NobodyRespawnsNearAnOpponentWhileAnotherPointIsSafe()
    {
        using var game = WithIdleBots();
        var points = Scene.FindComponents<Spawn>().Where(spawn => spawn.Team == Me.TeamID).Select(spawn => spawn.Position).ToList();

        foreach (var guarded in points)
        {
            var beside = guarded + Vector3.UnitX * 3;
            Foe.Transform.Object.Get<HitPointsSystem>()!.RespawnReceive(beside, Quaternion.Identity);
            for (var i = 0; i < 10; i++) Assert.True(Vector3.Distance(Return(), beside) > 8, $"{Return()} with an opponent at {beside}");
        }
    }

    [Theory, InlineData("sandpit"), InlineData("playroom"), InlineData("tank_pit"), InlineData("pool")]
    public void AReturningPlayerHasNoWallCloseBeforeHim(string map)
    {
        const float Aside = 24, LeastView = 3.5f, LeastViewBeforeUnit = 1;
        using var game = WithIdleBots(map);
        foreach (var spawn in Scene.FindComponents<Spawn>())
        {
            Me.Transform.Object.Get<HitPointsSystem>()!.RespawnReceive(spawn.Position, spawn.Transform.Rotation);
            Play.Wait(1.5);
            var eye = Camera.Main!.Transform;
            var unit = Math.Max(Camera.Main.ToViewport(Me.Transform.Position + Vector3.UnitY).Z, 0); // 0 in the first person
            foreach (var turn in (ReadOnlySpan<float>)[-Aside, 0, Aside])
            {
                var way = Vector3.Transform(Vector3.UnitZ, EulerAngles.ToRotation(new(0, eye.WorldAngles.Y + turn, 0)));
                Assert.False(PhysicsWorld.Raycast(new(eye.Position + way * unit, way), Math.Max(LeastView - unit, LeastViewBeforeUnit), out _, LayerMask.Of("Wall")), $"{spawn.Position} is too close to a wall");
            }
        }
    }

    /// <summary>In these spawn areas the camera has to make room: for the ground's edge, or for a wall behind it.</summary>
    [Theory, InlineData("tank_pit"), InlineData("pool")]
    public void TheFirstPictureOfAReturningPlayerIsTakenFromTheRightPlace(string map)
    {
        const float Drift = 0.1f;
        using var game = WithIdleBots(map);
        Kill(Me, Foe);
        Play.Until(() => !Me.Transform.Object.Get<HitPointsSystem>()!.IsDead);
        var first = Camera.Main!.Transform.Position;
        Play.Wait(0.1);
        Assert.InRange(Vector3.Distance(first, Camera.Main.Transform.Position), 0, Drift);
    }

    static Vector3 Return() => ActionServices.RespawnController!.GetPoint(Me.TeamID, 2)!.Position;
}
