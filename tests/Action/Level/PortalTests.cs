namespace Action.Tests;

public sealed class PortalTests : IDisposable
{
    readonly Play play = new(("Packages/Scenes/cave.json", "{}"), ("Packages/Scenes/lake.json", "{}"));

    public void Dispose() => play.Dispose();

    [Theory]
    [InlineData(true, "", "Packages/Scenes/cave")]
    [InlineData(true, "lake", "Packages/Scenes/lake")]
    [InlineData(false, "", "")]
    public void APortalLoadsItsSceneOnlyForThePlayersUnit(bool isMine, string sceneName, string arrivesIn)
    {
        new SceneObject("Packages").Add<AssetBundlesLoader>();
        new SceneObject("cave").Add<Portal>(portal => portal.sceneName = sceneName).Object.Add<Collider>().Trigger = true;
        var unit = new SceneObject("Unit").Add<PController>(controller => controller.IsMine = isMine);
        unit.Object.Add<Body>().HasGravity = false;
        new SceneObject("Foot", unit.Transform).Add<Collider>();
        Play.Wait(0.2);
        Assert.Equal(arrivesIn, Scene.Name);
    }
}
