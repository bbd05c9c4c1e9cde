namespace Merge.Tests.Features;

public sealed class TournamentTests : IDisposable
{
    const string Panel = "Tournament/Panel";

    readonly MainPageScene mainPage = new(step: 100);

    MergeGame Game => mainPage.Game;
    DataTop Top => Game.Get<DataTop>(ReferenceType.Tops, "tops.earnings");
    DataResource Earnings => Game.Resource("earnings");

    public void Dispose() => mainPage.Dispose();

    [Fact]
    public void ANewTournamentMemberStartsInTheMiddleOfTheTable()
    {
        Game.Gold.Increment(1e9);
        Game.Gold.Increment(-1e9);
        MainPageScene.Open(Page.Tournament);
        Assert.Empty(Scene.FindComponents<ItemTop>());
        Assert.Equal(["1", "2", "3", "4-10", "11-25", "26-50", "51-100"], Scene.FindComponents<ItemRewardPlace>().Select(row => row.place.Text));

        Tap($"{Panel}/Enter/Join");
        Play.Wait(0.2);
        Assert.Single(mainPage.Heard(Message.TournamentEnter));
        Assert.False(Shows($"{Panel}/Enter"));
        var rows = Scene.FindComponents<ItemTop>().OrderBy(row => row.Transform.SiblingIndex).ToList();
        Assert.Equal(Enumerable.Range(1, 100).Select(place => $"{place}"), rows.Select(row => row.place.Text));
        Assert.Equal(100, rows.Select(row => row.nick.Text).Distinct().Count());
        var mine = rows.Single(row => row.DataMember.IsMe);
        Assert.InRange(mine.DataMember.Place, 20, 80);
        Assert.Equal("Captain", mine.nick.Text);

        AssertInView(mine.Transform, $"{Panel}/Top/List");
    }

    /// <summary>A climb of fewer than five places is not shown until it has grown, except to the first place.</summary>
    [Fact]
    public void AClimbInTheTournamentIsShownOnReturnToTheMainPage()
    {
        Earnings.Increment(1e9);
        Top.Enter();
        Top.SaveLastPlace();
        ClimbTo(Top.Place - 2);
        Assert.Empty(Climbs);
        ClimbTo(Top.Place - 3);
        Assert.Equal([5], Climbs);
        Play.Wait(10);
        var mine = Scene.FindComponents<ItemTop>().Single(row => row.DataMember.IsMe);
        Assert.Equal(($"{Top.Place + 1}", (int)Top.Place), (mine.place.Text, mine.Transform.SiblingIndex));

        ClimbTo(1);
        ClimbTo(0);
        Assert.Equal(1, Climbs.Last());
        Tap("PlaceInformer/Panel/Ok");
        MainPageScene.Open(Page.Base);
        Assert.Equal(3, Climbs.Count());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    [InlineData(12)]
    public void TheRowOfThePlayerIsInViewAfterAClimb(long place)
    {
        Earnings.Increment(1e9);
        Top.Enter();
        Top.SaveLastPlace();
        ClimbTo(place);
        Play.Wait(15);
        var mine = Scene.FindComponents<ItemTop>().Single(row => row.DataMember.IsMe);
        AssertInView(mine.Transform, "PlaceInformer/Panel/List");
        AssertInView(mine.deltaGO!.Transform, "PlaceInformer/Panel/List");
    }

    /// <summary>
    /// However far the climb, the player passes at most six others in some seconds, so that he can read their names. The first showing is closed
    /// half-way. In the second one the player falls to the last place, which is not shown.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 144)]
    [InlineData(16, 11, 60)]
    [InlineData(99, 0, 20)]
    [InlineData(98, 40, 60)]
    public void AClimbCanBeWatchedFromTheOldPlaceToTheNewOne(int from, int to, int rate)
    {
        Earnings.Increment(1e9);
        Top.Enter();
        double ScoreOf(int place) => ((DataMember)Top.Members.Items[place]).Score;
        Earnings.Increment((to == 0 ? ScoreOf(0) * 2 : (ScoreOf(to - 1) + ScoreOf(to)) / 2) - Earnings.Value);
        Top.LastPlace = from;
        Play.FrameRate = rate;
        MainPageScene.Open(Page.Base);
        Play.Wait(1.5);
        Top.LastPlace = from;

        List<int> places = [];
        Play.FrameEnded += Look;
        MainPageScene.Open(Page.Base);
        var standings = Top.Members.Items.Cast<DataMember>().Select(member => ($"{member.Place + 1}", member.Nick, member.Score.ToFormatNumber(), member.IsMe)).ToList();
        Play.Wait(1.5);
        Earnings.Score = 0;
        Top.UpdateStandings();
        Assert.Equal(99, Top.Place);
        Play.Wait(2);
        Play.FrameEnded -= Look;

        Assert.Equal((from + 1, to + 1), (places[0], places[^1]));
        Assert.Equal(places.OrderDescending(), places);
        Assert.InRange(places.Distinct().Count(), Math.Min(from - to, 3) + 1, 7);
        Assert.InRange(places.FindIndex(place => place == to + 1) / (double)rate, 1, 3);
        var rows = Scene.FindComponents<ItemTop>().OrderByDescending(row => row.Transform.Position.Y).ToList();
        Assert.Equal(standings, rows.Select(row => (row.place.Text, row.nick.Text, row.score.Text, row.deltaGO!.Active)));

        void Look()
        {
            if (Scene.FindComponents<ItemTop>().SingleOrDefault(row => row.deltaGO!.Active) is not { } mine) return;
            places.Add(int.Parse(mine.place.Text));
            Assert.Equal(Top.Reference!.Rewards!.GetByPlace(places[^1])!.GetAmountString(Game.Player), mine.reward!.Text);
            AssertInView(mine.Transform, "PlaceInformer/Panel/List");
        }
    }

    [Fact]
    public void NobodyClimbsFromBelowTheLastPlace()
    {
        Top.Enter();
        Earnings.Score = 0;
        Top.UpdateStandings();
        Request(Page.CongratulationTop, Top, 60L);
        var mine = Scene.FindComponents<ItemTop>().Single(row => row.DataMember.IsMe);
        Assert.Equal(("100", false), (mine.place.Text, mine.deltaGO!.Active));
        Play.Wait(5);
        Assert.Equal("100", mine.place.Text);
    }

    /// <summary>The climb waits until the window with a reward is closed. Meanwhile, the player rises further, falls a little, or falls until no climb is left that is worth a window.</summary>
    [Theory]
    [InlineData(10)]
    [InlineData(70)]
    [InlineData(95)]
    [InlineData(98)]
    public void AClimbIsCountedWhenItsWindowOpens(int place)
    {
        Earnings.Increment(1e9);
        Top.Enter();
        MoveTo(50);
        (Top.LastPlace, Top.RewardPlace) = (98, 12);
        MainPageScene.Open(Page.Base);
        Assert.Equal((Page.CongratulationReward, 98), (CurrentPage, Top.PlaceBeforeClimb));

        MoveTo(place);
        Tap("TournamentReward/Panel/Ok");
        var isShown = 98 - place >= Top.Reference!.leastClimb;
        if (isShown)
        {
            var mine = Scene.FindComponents<ItemTop>().Single(row => row.DataMember.IsMe);
            Assert.Equal($"{98 - place}", mine.deltaText!.Text);
            Play.Wait(5);
            Assert.Equal($"{place + 1}", mine.place.Text);
            Tap("PlaceInformer/Panel/Ok");
        }
        Play.Wait(1);
        Assert.Equal((Page.Base, isShown ? place : 98, null), (CurrentPage, Top.LastPlace, Top.PlaceBeforeClimb));

        void MoveTo(int place)
        {
            Earnings.Score = 0;
            Top.UpdateStandings();
            Earnings.Score = (((DataMember)Top.Members.Items[place - 1]).Score + ((DataMember)Top.Members.Items[place]).Score) / 2;
            Top.UpdateStandings();
            Assert.Equal(place, Top.Place);
        }
    }

    [Fact]
    public void TheTournamentRewardIsPaidOnce()
    {
        Game.Gems.Set(0.0);
        Top.RewardPlace = 12;
        MainPageScene.Open(Page.Base);
        Assert.Equal(("Place 12", "20"), (TextOf("TournamentReward/Panel/Place"), TextOf("TournamentReward/Panel/Reward/Amount")));
        Tap("TournamentReward/Panel/Ok");
        Assert.Equal((20, -1, Page.Base), (Game.Gems.Value, Top.RewardPlace, CurrentPage));
        MainPageScene.Open(Page.Base);
        Assert.False(Shows("TournamentReward/Panel"));
    }

    /// <summary>The preview appears at rank 7 and the tournament at rank 11. Both are still there after a restart.</summary>
    [Theory]
    [InlineData(6, false, false)]
    [InlineData(7, true, false)]
    [InlineData(11, false, true)]
    public void TheTournamentPreviewAndButtonAppearAtTheirRanks(int rank, bool preview, bool button)
    {
        Game.Resource("experience").Increment(MonoBehaviourBase.RankSystem!.GetRank(rank - 1)!.Cost);
        for (var again = 0; again < 2; again++)
        {
            Assert.Equal((preview, button), (Shows("Harbour/Signs/Soon"), Shows("Harbour/Signs/Regatta")));
            mainPage.Crash();
        }
    }

    [Fact]
    public void TappingTheTournamentPreviewShowsTheRequiredRank()
    {
        Game.Resource("experience").Increment(MonoBehaviourBase.RankSystem!.GetRank(6)!.Cost);
        Play.Wait(0.5);
        Tap("Harbour/Signs/Soon");
        Assert.Equal("From rank 11", TextOf("Warnings/Toast/Label"));
    }

    IEnumerable<long> Climbs => mainPage.Heard(Message.RequestPage).Where(request => request.Get<Page>(0) == Page.CongratulationTop).Select(request => request.Get<long>(0));

    static void AssertInView(Transform thing, string list)
    {
        var view = Find(list).Transform;
        var half = thing.Size.Y / 2;
        Assert.InRange(view.FromWorld(thing.Position).Y, view.Area.Min.Y + half, view.Area.Max.Y - half);
    }

    void ClimbTo(long place)
    {
        Top.UpdateStandings();
        var next = (DataMember)Top.Members.Items[(int)place];
        Earnings.Increment(next.Score - Earnings.Value + 1);
        Top.UpdateStandings();
        Assert.Equal(place, Top.Place);
        MainPageScene.Open(Page.Base);
        Play.Frames(2);
    }
}
