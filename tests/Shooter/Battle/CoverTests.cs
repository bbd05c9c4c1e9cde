namespace Shooter.Tests;

/// <summary>Hideouts and crouching, which protect a unit from shots.</summary>
public class CoverTests
{
    [Fact]
    public void AHideoutSpawnerCreatesOnlyTheHideoutsOfItsMap()
    {
        using var game = ShooterGame.InBattle("last_toy", GameMode.Solo);
        var marker = new SceneObject("Marker").Add<HideoutSpawner>(marker => marker.sizes = [HideoutSize.Medium, HideoutSize.Big]);
        var raised = Enumerable.Range(0, 60).Select(_ => ActionServices.Hideouts!.Instantiate(marker)!.Name).Distinct();
        Assert.Equal(["bricks", "corner", "dominoes", "rampart"], raised.Order());
    }

    [Fact]
    public void CrouchingLowersThePlayersCollider()
    {
        using var game = ShooterGame.InBattle("sandpit", GameMode.Solo);
        var body = Scene.FindComponent<BattleSetup>()!.Player!.Get<Collider>()!;
        foreach (var height in (float[])[1.5f, 1.9f])
        {
            Play.Strike(Key.C);
            Play.Frames(2);
            Assert.Equal(height, body.Height);
        }
    }
}
