using Vrex.UI;

namespace Shooter.Tests;

public sealed class ContextButtonTests
{
    [Fact]
    public void TheContextEnablerShowsOnlyTheButtonsThatItHasHidden()
    {
        using var play = new Play();
        var (seen, unseen) = (new SceneObject("Seen").Add<ButtonContext>().Object, new SceneObject("Unseen").Add<ButtonContext>().Object);
        unseen.Active = false;
        var enabler = new SceneObject("Enabler").Add<ItemContextEnabler>();
        Play.Frames(1);
        Assert.False(seen.Active);

        enabler.Check(true);
        Assert.Equal((true, false), (seen.Active, unseen.Active));
    }
}
