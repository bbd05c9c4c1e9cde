using Framework.Tests.Model;
using Vrex;
using ZuTools;

namespace Framework.Tests.UI;

public class PagePartsTests
{
    [Fact]
    public void AnObjectIsActiveOnlyOnItsPages()
    {
        using var play = new Play();
        var hub = new SceneObject("UI").Add<UIMain>(hub => hub.mode = UIInstantiateMode.None);
        var flag = new SceneObject("Flag");
        flag.Add<PageEnabler>(enabler => enabler.pages = [Page.Shop]);
        Play.Frames(1);
        Assert.False(flag.Active);
        foreach (var (page, shown) in new[] { (Page.Shop, true), (Page.Career, false), (Page.Shop, true) })
        {
            hub.Reaction(Message.RequestPage, [page]);
            Assert.Equal(shown, flag.Active);
        }
    }

    [Fact]
    public void AnAmountLabelFollowsItsResourceUntilItIsDestroyed()
    {
        using var folder = new TemporaryFolder();
        using var game = new SavedGame(folder.Path).Start();
        var thing = new SceneObject("Gold");
        var label = thing.Add<Label>();
        thing.Add<ItemReferenceUniversalDrawer>(drawer => (drawer.getter, drawer.text) = (new(ReferenceType.Resources, "resources.gold"), label));
        Play.Frames(1);
        Assert.Equal(game.Gold.AmountString, label.Text);
        game.Gold.Set(777);
        Assert.Equal("777", label.Text);

        thing.Destroy();
        Play.Frames(1);
        game.Gold.Set(5);
        Assert.Equal("777", label.Text);
    }

    [Theory]
    [InlineData(1920, 1080, 0, 0, false, 1920)]
    [InlineData(2340, 1316, -236, -0.17933, true, 1920)]
    [InlineData(1440, 810, 270, 0.33333, false, 1440)]
    public void TheScreenSizeIsComparedWithTheReferenceSize(float height, int width, int difference, float part, bool narrow, int fitting)
    {
        var screen = new ZuResolutionParams(new(1080, height), new(1080, 1920), match: 0.5f);
        Assert.Equal((width, difference, narrow, fitting, 0f), (screen.proportionalWidth, screen.difference, screen.clampedX, screen.fitInHeight, screen.difWidth));
        Assert.Equal(part, screen.differencePercent, 0.0001f);
    }

    [Theory, InlineData(0, 2, 0), InlineData(1, 0, 1.5f)]
    public void TheScaleFollowsTheSideThatFillsTheScreen(float match, float byWidth, float byHeight)
    {
        var screen = new ZuResolutionParams(new(540, 1280), new(1080, 1920), match);
        Assert.Equal((byWidth, byHeight), (screen.matchWidthDifHeight, screen.matchHeightDifWidth));
        Assert.Equal((byWidth + byHeight, byWidth + byHeight), (screen.difWidth, screen.difHeight));
    }
}
