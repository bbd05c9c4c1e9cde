using Gallery;

namespace Framework.Tests.Gallery;

public class HoppingSceneTests
{
    [Theory]
    [InlineData(30, 0)]
    [InlineData(144, 0)]
    [InlineData(60, 5000)]
    public void TheBoxHopsOverAllIslandsStaysInViewAndCollectsEveryCoin(int rate, float x)
    {
        using var play = new Play();
        GalleryScenes.Open();
        Play.Open("scenes/hopping");
        foreach (var top in Scene.Roots) top.Transform.Position += new Vector3(x, 0, 0);
        var box = Scene.FindComponent<IslandJumper>()!;
        var pickUps = Scene.FindComponents<PickUp>();
        var landings = new List<string>();
        box.Landed += ground => landings.Add(ground.Name);

        for (var frame = 0; frame < 30 * rate; frame++)
        {
            Game.Frame(1f / rate);
            Assert.True(Camera.Main!.HasInView(box.Transform.Position));
            pickUps.RemoveAll(pickUp => !pickUp.look.Enabled && pickUp.Get<ParticleEmitter>()!.IsPlaying);
        }
        string[] round = ["First", "Second", "Third", "Fourth", "Last", "Fourth", "Third", "Second"];
        Assert.Equal([.. round, .. round, .. round], landings.Take(24));
        Assert.Empty(pickUps);
        Assert.Empty(play.Errors);
    }
}
