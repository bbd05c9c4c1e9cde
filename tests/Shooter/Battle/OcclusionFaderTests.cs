using static Shooter.Tests.BattleScreen;

namespace Shooter.Tests;

public class OcclusionFaderTests
{
    [Theory]
    [InlineData("sandpit", -19.5f, 5.1f, -21.6f, 5.1f)] // behind a block as tall as the unit
    [InlineData("tank_pit", -6, 7.5f, -6, 4.8f)] // behind a tower
    [InlineData("sandpit", 27.6f, 12, 28.4f, 8, false)] // directly in front of the outer wall
    public void OnlyMeshesThatHideThePlayersUnitBecomeTransparentUntilItMovesAway(string map, float x, float z, float coverX, float coverZ, bool hides = true)
    {
        using var game = WithIdleBots(map);
        var middle = NavigationArea.Current!.Transform.Position;
        var cover = Scene.FindComponents<MeshView>().Where(view => view.Mesh?.Max.Y > 1.5f).MinBy(view => Vector3.Distance(view.Transform.Position, middle + new Vector3(coverX, 0, coverZ)))!;
        Put(new(x, 0, z));
        Assert.InRange(cover.Material.Color.A, hides ? 0.05f : 1, hides ? 0.4f : 1);
        Assert.Equal(1, Scene.FindComponents<MeshView>().Find(view => view.Object.Name == "Lawn")!.Material.Color.A);
        Put(new(-16, 0, 0));
        Assert.Equal(1, cover.Material.Color.A);

        void Put(Vector3 place) => Return(middle + place);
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
    public void TheRimOfThePoolStaysOpaqueAndTheCameraWithinItWhereverTheShipIs()
    {
        using var game = WithIdleBots("pool");
        var rim = Scene.FindComponents<MeshView>().Find(view => view.Object.Name == "Rings")!;
        foreach (var place in (ReadOnlySpan<Vector3>)[new(-41, 0, 0), new(0, 0, 41), new(29, 0, -29), new(-15, 0, 26)])
        {
            Return(place);
            Assert.Equal(1, rim.Material.Color.A);
            Assert.InRange((Camera.Main!.Transform.Position with { Y = 0 }).Length(), 0, 44.2f);
        }
    }

    static void Return(Vector3 place)
    {
        Me.Transform.Object.Get<HitPointsSystem>()!.RespawnReceive(place, EulerAngles.LookRotation(Vector3.UnitX));
        Play.Wait(1.5);
    }
}
