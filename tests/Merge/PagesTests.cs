namespace Merge.Tests;

/// <summary>Tests that a player who only presses buttons can open and leave every window.</summary>
public sealed class PagesTests : IDisposable
{
    const double MostPatience = 10, UntilStill = 0.4;

    /// <summary>Pages that open automatically, such as news, gifts and offers.</summary>
    static readonly Page[] openByThemselves =
    [
        Page.RandomBonus, Page.NewResearch, Page.Congratulation, Page.LevelUp, Page.Upgrade, Page.OfflineEarning, Page.BonusInfo, Page.UnitFreeUpgrade,
        Page.UnitFreeUpgradeWow, Page.RemoveAds, Page.CongratulatePrice, Page.CongratulationBoost, Page.CongratulationFeature, Page.CongratulationReward,
        Page.CongratulationRoulette, Page.CongratulationTop, Page.NoAds, Page.ApplyExit,
    ];

    /// <summary>Names of buttons that close a window.</summary>
    static readonly string[] exits = ["Close", "Exit", "Ok", "Collect"];

    readonly MainPageScene mainPage = new(step: 100);

    /// <summary>Paths of the buttons that lead from the main page to each page.</summary>
    readonly Dictionary<Page, string[]> ways = new() { [Page.Base] = [] };

    public void Dispose() => mainPage.Dispose();

    [Fact]
    public void EveryPageCanBeReachedFromTheMainPageAndClosed()
    {
        mainPage.Game.Resource("experience").Increment(MonoBehaviourBase.RankSystem!.GetRank(14)!.Cost);
        mainPage.Game.Place(5, 7, 12);
        Play.Wait(1);
        LeaveAll();

        var found = new Queue<Page>([Page.Base]);
        while (found.TryDequeue(out var page))
            foreach (var next in Explore(ways[page])) found.Enqueue(next);

        Page[] all = [.. MonoBehaviourBase.UI!.Root.Children.SelectMany(child => child.Object.Get<Window>()?.pages ?? []).Distinct().Except([Page.None, Page.Main, Page.Loading, Page.PrivacyPolicy])];
        Assert.Equal(all.Except(openByThemselves).Order(), ways.Keys.Order());
        var regatta = mainPage.Game.Get<DataTop>(ReferenceType.Tops, "tops.earnings");
        regatta.Enter();
        foreach (var page in all.Intersect(openByThemselves))
        {
            regatta.RewardPlace = 12;
            Tell(Message.RequestPage, page, regatta);
            Play.Frames(2);
            Assert.Equal(page, CurrentPage);
            LeaveAll();
        }
    }

    [Fact]
    public void EveryPageIsTranslatedWhenTheLanguageChanges()
    {
        mainPage.Game.Resource("experience").Increment(MonoBehaviourBase.RankSystem!.GetRank(14)!.Cost);
        mainPage.Game.Place(5, 7, 12);
        var regatta = mainPage.Game.Get<DataTop>(ReferenceType.Tops, "tops.earnings");
        regatta.Enter();
        var left = Languages.LabelsLeftBehind(() =>
        {
            foreach (var page in Scene.FindComponents<Window>(evenInactive: true).SelectMany(window => window.pages).Except([Page.None]).ToList())
            {
                regatta.RewardPlace = 12;
                Tell(Message.RequestPage, page, regatta, mainPage.Game.Unit(5).Reference);
                Play.Frames(2);
                foreach (var tab in Scene.FindComponents<Toggle>().Where(toggle => toggle.Group != null)) tab.Checked = true;
            }
        });
        Assert.Equal("", string.Join('\n', left));
    }

    /// <summary>Lists may be longer than the window, since they can be scrolled.</summary>
    [Theory]
    [InlineData(960, 1080)]
    [InlineData(1024, 768)]
    [InlineData(2560, 1080)]
    public void EveryPageFitsIntoTheWindowAndIsNotCoveredByTheCounters(int width, int height)
    {
        Resize(width, height);
        var faults = new List<string>();
        foreach (var window in Scene.FindComponents<Window>(evenInactive: true).Where(window => !window.pages.Contains(Page.None)).ToList())
        {
            MainPageScene.Open(Page.Base);
            Tell(Message.RequestPage, window.pages[0], mainPage.Game.Unit(5).Reference, MonoBehaviourBase.RankSystem!.GetRank(9));
            Play.Wait(1.5);
            var counters = Scene.FindComponent<PanelPlayer>()!.Get<DrawingLayer>()!.Enabled ? Scene.FindComponents<ItemResource>().ToList() : [];
            foreach (var widget in Scene.FindComponents<Widget>().Where(widget => (widget is Label { Text: not "" } || widget.Get<Button>() != null) && widget.Object.Name != "Back"))
            {
                if (!widget.Transform.IsBelow(window.Transform) || Scene.FindComponents<ScrollView>().Any(list => widget.Transform.IsBelow(list.Transform))) continue;
                var place = AreaOf(widget);
                if (place.Min.X < -1 || place.Min.Y < -1 || place.Max.X > width + 1 || place.Max.Y > height + 1) faults.Add($"{widget.Object.Path} is cut off");
                if (counters.Exists(counter => AreaOf(counter) is var other && place.Min.X < other.Max.X && other.Min.X < place.Max.X && place.Min.Y < other.Max.Y && other.Min.Y < place.Max.Y))
                    faults.Add($"{widget.Object.Path} is covered");
            }
        }
        Assert.Equal("", string.Join('\n', faults));
    }

    static Rectangle AreaOf(Component thing)
    {
        var (area, place) = (thing.Transform.Area, thing.Transform);
        var (min, max) = (place.PointToWorld(new(area.Min, 0)), place.PointToWorld(new(area.Max, 0)));
        return new(new(min.X, min.Y), new(max.X - min.X, max.Y - min.Y));
    }

    [Fact]
    public void TurningTheWindowThereAndBackLeavesEveryPageAsItWas()
    {
        mainPage.Game.Resource("experience").Increment(MonoBehaviourBase.RankSystem!.GetRank(14)!.Cost);
        mainPage.Game.Place(5, 7, 12);
        Play.Wait(1);
        LeaveAll();
        var changed = new List<string>();
        foreach (var page in Scene.FindComponents<Window>(evenInactive: true).SelectMany(window => window.pages).Except([Page.None, Page.BonusInfo, Page.CongratulationFeature]).Distinct().ToList())
        {
            Tell(Message.RequestPage, page, mainPage.Game.Unit(5).Reference, MonoBehaviourBase.RankSystem.GetRank(9));
            Play.Wait(2);
            var (earlier, before) = (Places(), Places(after: 0.5));
            Resize(1280, 800);
            Play.Wait(1);
            Resize(1080, 1920);
            var after = Places(after: 1);
            changed.AddRange(from place in before where earlier.Contains(place) && !after.Contains(place) select $"{page}: {place}");
        }
        Assert.Equal("", string.Join('\n', changed));
    }

    /// <summary>Returns path, position and size of everything on the screen, except for the sea and the ships, which move by themselves.</summary>
    static HashSet<string> Places(double after = 0)
    {
        Play.Wait(after);
        return [.. Scene.FindComponents<Widget>().Where(widget => !widget.Object.Path.Contains("/Sea") && !widget.Object.Path.Contains("/Content/")).Select(widget => $"{widget.Object.Path} {Vector3.Round(widget.Transform.Position)} {Vector2.Round(widget.Transform.Size)} {widget.Transform.WorldScale.X:f2}")];
    }

    /// <summary>Follows a way and presses every button there that leads to another page, on each tab. Returns the pages found for the first time.</summary>
    List<Page> Explore(string[] way)
    {
        var found = new List<Page>();
        Go(way);
        string[][] tabs = [way, .. Seen(Scene.FindComponents<Toggle>()).Select(tab => (string[])[.. way, tab])];
        LeaveAll();
        foreach (var tab in tabs)
        {
            Go(tab);
            string[] buttons = [.. Seen(Scene.FindComponents<UIButtonSetPage>()), .. Seen(Scene.FindComponents<ItemResource>().Select(item => item.button))];
            LeaveAll();
            foreach (var button in buttons)
            {
                Go([.. tab, button]);
                if (ways.TryAdd(CurrentPage, [.. tab, button])) found.Add(CurrentPage);
                LeaveAll();
            }
        }
        return found;
    }

    static void Go(string[] way)
    {
        foreach (var button in way) TapAnywhere(button, UntilStill);
    }

    /// <summary>Closes all windows. Waits for close buttons that appear late and for news that follow one another.</summary>
    void LeaveAll()
    {
        for (var end = Clock.Time + MostPatience; CurrentPage is not (Page.Base or Page.Main);)
        {
            Assert.True(Clock.Time < end, $"no way out of {CurrentPage}");
            if (Seen(Scene.FindComponents<Button>()).FirstOrDefault(path => exits.Contains(path.Split('/')[^1])) is { } exit) TapAnywhere(exit, UntilStill);
            else Play.Wait(0.2);
        }
    }

    /// <summary>Returns the paths of the components that can be tapped now.</summary>
    static List<string> Seen(IEnumerable<Component?> things) =>
        [.. things.Where(thing => thing is { Object.ActiveInScene: true } && Play.CanTap(thing.Object)).Select(thing => thing!.Object.Path).Distinct()];
}
