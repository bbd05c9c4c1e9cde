using Gallery;

namespace Framework.Tests.Gallery;

public class HoppingTests
{
    [Theory]
    [InlineData(30, 0)]
    [InlineData(144, 0)]
    [InlineData(60, 5000)]
    public void TheBoxHopsThereAndBackInViewAndTakesEveryCoin(int rate, float x)
    {
        using var play = new Play();
        Exhibition.Open();
        Play.Open("scenes/hopping");
        foreach (var top in Scene.Tops) top.Transform.Position += new Vector3(x, 0, 0);
        var box = Scene.FindComponent<Hopper>()!;
        var prizes = Scene.FindComponents<Prize>();
        var landings = new List<string>();
        box.Landed += ground => landings.Add(ground.Name);

        for (var frame = 0; frame < 30 * rate; frame++)
        {
            Game.Frame(1f / rate);
            Assert.True(Camera.Main!.HasInView(box.Transform.Position));
            prizes.RemoveAll(prize => !prize.look.Enabled && prize.Get<Emitter>()!.IsPlaying);
        }
        string[] round = ["First", "Second", "Third", "Fourth", "Last", "Fourth", "Third", "Second"];
        Assert.Equal([.. round, .. round, .. round], landings.Take(24));
        Assert.Empty(prizes);
        Assert.Empty(play.Errors);
    }
}
