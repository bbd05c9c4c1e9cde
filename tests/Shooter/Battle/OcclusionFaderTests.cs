using static Shooter.Tests.BattleScreen;

namespace Shooter.Tests;

public class OcclusionFaderTests
{
    /// <summary>The camera looks over the shoulder, from above, or from behind.</summary>
    [Theory]
    [InlineData("sandpit", -19.5f, 5.1f, -16, 0)] // behind a block as tall as the unit
    [InlineData("sandpit", -4.5f, -0.6f, -6, 0)] // behind a gatepost that hides only the crosshair, and in the gate
    [InlineData("tank_pit", -6, 7.5f, -3.4f, 4.8f)] // behind a tower and beside it
    [InlineData("pool", 0, 41, -30, 8)] // before the rim and far from it
    public void TheLineOfSightLeadsToTheUnitAndIsWideWhileAWallHidesItOrTheCrosshair(string map, float hiddenX, float hiddenZ, float openX, float openZ)
    {
        using var game = WithIdleBots(map);
        var middle = NavigationArea.Current!.Transform.Position;
        var hidden = LookFrom(middle + new Vector3(hiddenX, 0, hiddenZ), facing: map == "pool" ? -Vector3.UnitZ : Vector3.UnitX);
        var open = LookFrom(middle + new Vector3(openX, 0, openZ), facing: Vector3.UnitX);
        Assert.True(hidden > 1.5f * open, $"{hidden} and {open} m");
    }

    /// <summary>Without this, a wall would hide the unit of a player who stands behind it.</summary>
    [Theory, InlineData("sandpit"), InlineData("tank_pit"), InlineData("pool")]
    public void WhateverStandsInAnArenaGivesWayButNoFloorAndNoUnit(string map)
    {
        const float LeastHeight = 1.2f, Flat = 0.1f;
        using var game = WithIdleBots(map);
        var area = NavigationArea.Current!;
        foreach (var view in Scene.FindComponents<MeshView>().Where(view => view.Mesh != null && view.Object.GetAbove<PickUpBase>() == null))
        {
            var size = view.Mesh!.Max - view.Mesh.Min;
            var place = (view.Transform.PointToWorld(view.Mesh.Centre) - area.Transform.Position) / new Vector3(area.size.X / 2, 1, area.size.Y / 2);
            if (size.Y < Flat || view.Object.GetAbove<IUnitController>() != null) Assert.False(view.Material.GivesWay, view.Object.Path);
            else if (size.Y * view.Transform.WorldScale.Y > LeastHeight && (place with { Y = 0 }).Length() < 1) Assert.True(view.Material.GivesWay, view.Object.Path);
        }
    }

    [Fact]
    public void ATeamMateCloseToTheCameraBecomesTransparentButAnOpponentDoesNot()
    {
        using var game = WithIdleBots(mode: GameMode.Duet);
        var mate = Players.First(player => player.TeamID == Me.TeamID && !player.IsMine);
        foreach (var (player, distance, opacity) in (ReadOnlySpan<(INetPlayer, float, float)>)[(mate, 1.5f, 0.12f), (mate, 8, 1), (Foe, 1.5f, 1)])
        {
            player.Transform.Position = Camera.Main!.Transform.Position + Camera.Main.Transform.Forward * distance - Vector3.UnitY;
            Play.Wait(0.3);
            Assert.All(player.Transform.Object.GetAllBelow<MeshView>(), view => Assert.Equal(opacity, view.Material.Color.A, 2));
        }
    }

    /// <summary>Moves the player's unit, and returns the radius of the line of sight, which must lead to it.</summary>
    static float LookFrom(Vector3 place, Vector3 facing)
    {
        Me.Transform.Object.Get<HitPointsSystem>()!.RespawnReceive(place, EulerAngles.LookRotation(facing));
        Play.Wait(1.5);
        var line = Camera.Main!.LineOfSight!.Value;
        Assert.InRange(Vector3.Distance(line.Target, Me.Transform.Position), 0.5f, 1.5f);
        return MathF.Round(line.Radius, 2);
    }
}
