using static Shooter.Tests.BattleScreen;

namespace Shooter.Tests;

/// <summary>Choice of the point at which a dead player respawns.</summary>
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

    static Vector3 Return() => ActionServices.RespawnController!.GetPoint(Me.TeamID, 2)!.Position;
}
