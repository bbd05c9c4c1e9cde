namespace Farm.Tests;

/// <summary>Tests the notices that appear for a moment at the edge of the screen.</summary>
public class PopupTests : GardenTest
{
    /// <summary>The visible popups, in the order in which they appeared.</summary>
    static List<ItemPopup> Cards => Thing("Popups").GetAllBelow<ItemPopup>();

    /// <summary>Horizontal positions of the visible popups.</summary>
    static float[] Places => [.. Cards.Select(card => card.Transform.Offset.X)];

    /// <summary>Shows this many popups.</summary>
    static void ShowPopups(int count)
    {
        for (var i = 0; i < count; i++) Tell(Message.NewPopup, PopupType.None);
    }

    [Fact]
    public void EachTypeOfPopupShowsItsTextAndAPicture()
    {
        (object?[] Request, string Line)[] cases =
        [
            ([PopupType.Purchase, "resources.seeds"], "Seeds well spent!"),
            ([PopupType.Box], "You got a box!\nPlant 9 plots to open"),
            ([PopupType.Box, 3.0], "You got 3 boxes!\nPlant 9 plots to open"),
            ([PopupType.Gold, 1234567.0], "+1.23m gold"),
            ([PopupType.Gems, 5.0], "+5 gems"),
            ([PopupType.Seeds, 20.0], "+20 seeds"),
            ([PopupType.TimeWarp], "Gold on your plots!"),
            ([PopupType.Permanent], "3X gold for good!"),
            ([PopupType.Plants, "UI/Plants/leek_icon"], "Pieces for a card!"),
        ];
        foreach (var (request, line) in cases)
        {
            Tell(Message.NewPopup, request);
            Assert.Equal(line, Cards[^1].text.Text);
            Assert.NotNull(Cards[^1].icon.Picture);
        }
        FillGarden();
        Tell(Message.NewPopup, PopupType.Box, 1.0);
        Assert.Equal("You got a box!", Cards[^1].text.Text);
    }

    [Fact]
    public void PopupsUseThreePositionsInTurnAndStartAgainWhenAllHaveDisappeared()
    {
        ShowPopups(4);
        Assert.Equal([-350, -1020, -1690, -350], Places);
        Play.Wait(0.5);
        Assert.Equal([-1020, -1690, -350], Places);
        Assert.All(Cards, card => Assert.False(Play.CanTap(card.Object)));
        Play.Wait(3);
        ShowPopups(1);
        Assert.Equal([-350], Places);
    }

    [Fact]
    public void MilestonesAndRanksAreAnnouncedOnceAndARankOnlyInTheGarden()
    {
        game.Plant(0, seeds: 25);
        Assert.Equal(["Twice as fast!", "Twice the gold!"], Cards.Select(card => card.text.Text));

        var gems = game.Gems.Value;
        game.Farm.Experience.Set(100);
        Play.Wait(1);
        Assert.Equal(("Level 2", $"+{game.Gems.Value - gems}"), (TextOf("Popups/Rank/Ribbon/Label"), TextOf("Popups/Rank/Reward")));
        Assert.InRange(Thing("Popups/Rank").Transform.LocalScale.X, 1.01f, 2);
        Play.Wait(2);
        Assert.Equal(0, Thing("Popups/Rank").Transform.LocalScale.X);

        Request(Page.Quests);
        gems = game.Gems.Value;
        game.Farm.Experience.Set(600);
        game.Farm.Experience.Set(1000);
        Play.Wait(1);
        Assert.Equal(0, Thing("Popups/Rank").Transform.LocalScale.X);
        Return();
        Play.Wait(1);
        Assert.Equal(("Level 5", $"+{game.Gems.Value - gems}"), (TextOf("Popups/Rank/Ribbon/Label"), TextOf("Popups/Rank/Reward")));
        Assert.InRange(Thing("Popups/Rank").Transform.LocalScale.X, 1.01f, 2);
        Return();
        Play.Wait(1);
        Assert.Equal(0, Thing("Popups/Rank").Transform.LocalScale.X);
        Assert.Empty(Cards);
    }

    /// <summary>Shows three popups at once, as a full gift chain does.</summary>
    [Theory]
    [InlineData(1280, 720), InlineData(1280, 800), InlineData(520, 780), InlineData(450, 800), InlineData(960, 1080)]
    public void NoPopupCoversTheTitleOfAPage(int width, int height)
    {
        Graduate();
        Resize(width, height);
        foreach (var page in (Page[])[Page.Shop, Page.Chain, Page.DailyBonus, Page.Quests, Page.Market])
        {
            Request(page);
            ShowPopups(3);
            Play.Wait(0.5);
            var title = OnScreen(Scene.FindComponents<Label>().Single(label => label.Object.Path.EndsWith("Panel/Title/Label")));
            Assert.All(Cards, card => Assert.True(title.Overlap(OnScreen(card)) is { Width: 0 } or { Height: 0 }, $"{page}: {card.Transform.Offset.X}"));
        }
    }

    [Fact]
    public void PopupsAreShownOnEveryPageThatShowsTheGarden() => Assert.Equal(Part<Window>("Garden").pages.Order(), Part<Window>("Popups").pages.Order());

    /// <summary>Returns the area of a component in the window.</summary>
    static Rectangle OnScreen(Component thing)
    {
        var place = thing.Transform;
        var rectangle = place.Area;
        var lowest = place.PointToWorld(new(rectangle.Min, 0)).AsVector2();
        return new(lowest, place.PointToWorld(new(rectangle.Max, 0)).AsVector2() - lowest);
    }
}
