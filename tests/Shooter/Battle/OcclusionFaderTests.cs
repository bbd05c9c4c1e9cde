using static Shooter.Tests.BattleScreen;

namespace Shooter.Tests;

public class OcclusionFaderTests
{
    /// <summary>The camera looks over the shoulder, from above, or from behind.</summary>
    [Theory]
    [InlineData("sandpit", -19.5f, 5.1f, -16, 0)] // behind a block as tall as the unit
    [InlineData("sandpit", -4.5f, -0.6f, -6, 0)] // behind a gatepost that hides only the crosshair, and in the gate
    [InlineData("sandpit", -3.2f, -4.8f, -16, 0)] // with a tower at his back, which surrounds the camera
    [InlineData("tank_pit", -6, 7.5f, 14, 0)] // behind a tower and in the open
    [InlineData("tank_pit", -6, 7.5f, -24.6f, -13.6f)] // in a corner, where a block is between the car and the middle of the picture
    [InlineData("pool", -7, 0, -30, 8)] // with the duck at its stern, and in the open
    public void WallsAreTransparentOnlyWhileOneHidesTheUnitOrTheCrosshair(string map, float hiddenX, float hiddenZ, float openX, float openZ)
    {
        using var game = WithIdleBots(map);
        var middle = NavigationArea.Current!.Transform.Position;
        Assert.NotEmpty(GivingWay(middle + new Vector3(hiddenX, 0, hiddenZ), facing: map == "pool" ? -Vector3.UnitX : Vector3.UnitX));
        Assert.Empty(GivingWay(middle + new Vector3(openX, 0, openZ), facing: Vector3.UnitX));
    }

    /// <summary>Each of them would fill up to half of the picture, although it hides neither the unit nor the crosshair.</summary>
    [Theory]
    [InlineData(-9, -4.4f, 270, "sand_gate")] // the camera is between a tower and the gate
    [InlineData(-15, -7.7f, 0, "block")]
    [InlineData(-3.5f, 0, 90, "sand_gate")] // the camera comes through the gate behind the unit
    [InlineData(-22.8f, 2.2f, 0, "sand_wall")] // the unit walks along a row of walls
    public void AWallCloseToTheCameraGivesWayButNotTheGroundsEdge(float x, float z, float angle, string wall)
    {
        using var game = WithIdleBots();
        var facing = Vector3.Transform(Vector3.UnitZ, EulerAngles.ToRotation(new(0, angle, 0)));
        Assert.Contains(GivingWay(new(x, 0, z), facing), path => path.EndsWith(wall));
        Assert.Empty(GivingWay(new(20, 0, 17.2f), facing: Vector3.UnitX));
    }

    /// <summary>An upright window also shows what is above the camera.</summary>
    [Fact]
    public void ATowersRoofGivesWayWithTheTower()
    {
        using var game = WithIdleBots();
        Assert.Contains(GivingWay(new(-3.2f, 0, -4.8f), facing: Vector3.UnitX), path => path.EndsWith("Roof"));
    }

    /// <summary>Without this, a wall would hide the unit of a player who stands behind it, and a block would float over the one that carries it.</summary>
    [Theory, InlineData("sandpit"), InlineData("last_toy"), InlineData("tank_pit"), InlineData("pool")]
    public void WhateverStandsInAnArenaGivesWayWithWhatCarriesItButNoFloorAndNoUnit(string map)
    {
        const float LeastHeight = 1.2f, Flat = 0.1f, Inside = 0.95f;
        using var game = WithIdleBots(map);
        var area = NavigationArea.Current!;
        foreach (var view in Scene.FindComponents<MeshView>().Where(view => view.Mesh != null && view.Object.GetAbove<PickUpBase>() == null))
        {
            var size = view.Mesh!.Max - view.Mesh.Min;
            var place = (view.Transform.PointToWorld(view.Mesh.Centre) - area.Transform.Position) / new Vector3(area.size.X / 2, 1, area.size.Y / 2);
            if (size.Y < Flat || view.Object.GetAbove<IUnitController>() != null) Assert.False(view.Material.GivesWay, view.Object.Path);
            else if ((place with { Y = 0 }).Length() < Inside)
            {
                if (size.Y * view.Transform.WorldScale.Y > LeastHeight) Assert.True(view.Material.GivesWay, view.Object.Path);
                var standsOnGround = view.Transform.PointToWorld(view.Mesh.Min).Y < LeastHeight / 2;
                Assert.True(standsOnGround || view.Transform.Parent!.Object.Get<MeshView>() != null, $"{view.Object.Path} is not a child of what carries it.");
            }
        }
    }

    [Fact]
    public void ATeamMateCloseToTheCameraBecomesTransparentButAnOpponentDoesNot()
    {
        using var game = WithIdleBots(mode: GameMode.Duet);
        var mate = Players.First(player => player.TeamID == Me.TeamID && !player.IsMine);
        foreach (var (player, distance, isTransparent) in (ReadOnlySpan<(INetPlayer, float, bool)>)[(mate, 1.5f, true), (mate, 8, false), (Foe, 1.5f, false)])
        {
            player.Transform.Position = Camera.Main!.Transform.Position + Camera.Main.Transform.Forward * distance - Vector3.UnitY;
            Play.Wait(1.5);
            Assert.All(player.Transform.Object.GetAllBelow<MeshView>(), view => Assert.Equal(isTransparent, view.IsGivingWay));
        }
    }

    /// <summary>Moves the player's unit, and returns the walls that are then transparent.</summary>
    static List<string> GivingWay(Vector3 place, Vector3 facing)
    {
        Me.Transform.Object.Get<HitPointsSystem>()!.RespawnReceive(place, EulerAngles.LookRotation(facing));
        Play.Wait(1.5);
        return [.. Scene.FindComponents<MeshView>().Where(view => view.IsGivingWay).Select(view => view.Object.Path)];
    }
}
