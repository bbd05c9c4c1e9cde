using static Shooter.Tests.BattleScreen;

namespace Shooter.Tests;

public class OcclusionFaderTests
{
    [Theory]
    [InlineData("sandpit", -19.5f, 5.1f, -21.6f, 5.1f)] // behind a block as tall as the unit
    [InlineData("tank_pit", -6, 7.5f, -6, 4.8f)] // behind a tower
    [InlineData("sandpit", 27.6f, 12, 28.4f, 8)] // directly in front of the outer wall
    public void AWallIsTransparentBeforeThePlayersUnitAndOpaqueBeyondUntilTheUnitMovesAway(string map, float x, float z, float coverX, float coverZ)
    {
        using var game = WithIdleBots(map);
        var middle = NavigationArea.Current!.Transform.Position;
        var cover = Scene.FindComponents<MeshView>().Where(view => view.Mesh?.Max.Y > 1.5f).MinBy(view => Vector3.Distance(view.Transform.Position, middle + new Vector3(coverX, 0, coverZ)))!;
        Return(middle + new Vector3(x, 0, z));
        Assert.Equal((true, false), (IsSeenThrough(cover, metresBeyondUnit: -1), IsSeenThrough(cover, metresBeyondUnit: 0.4f)));
        Assert.Equal(1, Scene.FindComponents<MeshView>().Find(view => view.Object.Name == "Lawn")!.Material.Color.A);
        Return(middle + new Vector3(-16, 0, 0));
        Assert.Equal(1, cover.Material.Color.A);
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

    [Fact]
    public void AWeaponPickedUpFromTheGroundStaysOpaqueInThePlayersHands()
    {
        using var game = WithIdleBots();
        Play.Wait(0.3);
        var view = Scene.FindComponents<PickUpBase>().SelectMany(thing => thing.Object.GetAllBelow<MeshView>()).First(view => view.Mesh != null && view.Object.GetAbove<IUnitController>() == null);
        foreach (var (holder, opaque) in (ReadOnlySpan<(Transform?, bool)>)[(null, false), (Me.Transform, true)])
        {
            view.Transform.SetParent(holder);
            view.Transform.Position = Vector3.Lerp(Camera.Main!.Transform.Position, Me.Transform.Position + Vector3.UnitY, 0.5f);
            Play.Wait(0.3);
            Assert.InRange(view.Material.Color.A, opaque ? 1 : 0, opaque ? 1 : 0.99f);
        }
    }

    [Fact]
    public void AShipBesideTheRimOfThePoolIsSeenThroughItAndTheFarRimStaysOpaque()
    {
        using var game = WithIdleBots("pool");
        var rim = Scene.FindComponents<MeshView>().FindAll(view => view.Object.Name == "Rings");
        foreach (var place in (ReadOnlySpan<Vector3>)[new(-41, 0, 0), new(0, 0, 41), new(29, 0, -29)])
        {
            Return(place, facing: -place);
            var fromCamera = rim.OrderBy(view => Vector3.Distance(view.Transform.PointToWorld(view.Mesh!.Centre), Camera.Main!.Transform.Position)).ToList();
            Assert.True(IsSeenThrough(fromCamera[0], metresBeyondUnit: -3));
            Assert.Equal(1, fromCamera[^1].Material.Color.A);
            Assert.InRange(Camera.Main!.ToViewport(Me.Transform.Position).Y, 0.1f, 0.5f);
        }
    }

    /// <summary>Returns whether the player sees through the part of a mesh that is this much further from the camera than his unit.</summary>
    static bool IsSeenThrough(MeshView view, float metresBeyondUnit) =>
        view.Material.Color.A < 0.4f && Camera.Main!.ToViewport(Me.Transform.Position + Vector3.UnitY).Z + metresBeyondUnit < view.Material.OpaqueFrom;

    static void Return(Vector3 place, Vector3? facing = null)
    {
        Me.Transform.Object.Get<HitPointsSystem>()!.RespawnReceive(place, EulerAngles.LookRotation(facing ?? Vector3.UnitX));
        Play.Wait(1.5);
    }
}
