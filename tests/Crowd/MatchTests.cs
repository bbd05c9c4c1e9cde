using static Crowd.Tests.CrowdGame;

namespace Crowd.Tests;

/// <summary>The crowd in the hangar, the start and end of a match, its timer and camera, and how the town fills with people.</summary>
public sealed class MatchTests : IDisposable
{
    readonly CrowdGame game = new();

    Preview Preview => game.Manager.Preview;

    public void Dispose() => game.EndWithoutComplaints();

    [Fact]
    public void TheCrowdInTheHangarStandsInRowsOfSixAndFacesTheCamera()
    {
        game.Long("peoples.bonus").Set(8);
        for (var visit = 0; visit < 4; visit++)
        {
            Tell(Message.RequestPage, Page.Base);
            Play.Frames(2);

            var (leader, away) = (Preview.Leader!, MonoBehaviourBase.MainCamera!.Transform.Forward);
            var rows = Preview.Followers.CountBy(unit => (int)MathF.Round(Vector3.Dot(unit.Model.Transform.Position - leader.Transform.Position, away)));
            Assert.Equal([new(2, 6), new(4, 6), new(6, 1)], rows);
            Assert.Equal(-1, Vector3.Dot(leader.Model.Transform.Forward, away), 0.001);
        }
    }

    [Fact]
    public void AShopShowsOnlyTheLeaderInTheClickedSkinAndTheHangarTheWholeCrowdInTheSelectedOne()
    {
        var (spot, wizard) = (Preview.Leader!.Transform.Position, game.Skin("wizard"));
        Tell(Message.RequestPage, Page.Shop);
        Tell(Message.ItemClick, wizard, ReferenceType.Units);
        Play.Frames(2);
        Assert.Equal([wizard.Reference!.MeshHQ], Worn());
        Assert.Equal(spot, Preview.Leader.Transform.Position);

        Tell(Message.RequestPage, Page.Base);
        Play.Frames(2);
        Assert.Equal(Enumerable.Repeat(game.Skin("runner").Reference!.MeshHQ, 6), Worn());

        game.StartEmptyMatch();
        Assert.Equal(Enumerable.Repeat(game.Skin("runner").Reference!.Mesh, 6), Worn());

        static IEnumerable<Mesh?> Worn() => Scene.FindComponents<CustomizerCrowd>().Select(look => look.renderer.Mesh);
    }

    [Fact]
    public void UnlockedItemsAndANewRankAreAnnouncedOnceEvenIfTheGameClosesMeanwhile()
    {
        game.Long("wins").Set(1);
        game.Long("kills").Set(5);
        game.Resource("experience").Increment(320);
        Tell(Message.RequestPage, Page.Base);
        Play.Wait(0.5);
        // Three ranks at once have brought 1 + 1 + 2 followers.
        Assert.Equal((Page.Congratulation, 9), (CurrentPage, game.Long("peoples").Value));

        game.Return();
        Play.Wait(0.5);
        Assert.Equal(Page.Congratulation, CurrentPage);
        Escape();
        Assert.Equal("+4", TextOf("Rank/Panel/Gain/Label"));
        Assert.Equal([Page.LevelUp], game.ClosePopups());
        game.Return();
        Assert.Empty(game.ClosePopups());
        Assert.Equal(9, game.Long("peoples").Value);
    }

    [Fact]
    public void AMatchCountsDownWithNoticesAndSavesTheResultWhenTimeIsUp()
    {
        var heard = Listen().Heard;
        var mine = game.StartEmptyMatch(seconds: 31);
        game.AddBot(1, 4, Street);
        RunningGame.Wait(31.5);
        Escape();
        Assert.Equal((Page.Battle, true, false), (CurrentPage, Shows("Hud/TimeUp"), Shows("Hud/Hint")));
        Assert.All(mine.Followers, winner => Assert.StartsWith("cheer", winner.ColliderInfo!.Model.Get<Animator>()!.CurrentClip(track: 1)));
        RunningGame.Wait(2);

        Assert.Equal(Enumerable.Range(0, 31).Reverse(), heard.Where(one => one.Message == Message.Timer).Select(one => one.Parameters.Int()));
        var notices = heard.Where(one => one is (Message.RequestPage, [Page.TimeInformer, ..])).Select(one => (one.Parameters.Str()!.Split('\n')[0], one.Parameters.Get<int>(1)));
        Assert.Equal([("30", 114), ("10", 114), ("3", 0), ("2", 0), ("1", 0)], notices);
        Assert.Equal([6, 4], heard.Single(one => one is (Message.RequestPage, [Page.Result, ..])).Parameters.Get<List<PlayerCrowd>>(0)!.Select(crowd => crowd.Count));
        Assert.Equal((5 + 25 * 9, 50), (mine.MatchStats.Reward!.GetAmount(game.Player, 1), mine.MatchStats.RewardPlace!.amount));
        mine.MatchStats.SaveFinalResult(timeout: true);
        Assert.Equal([1, 6, 6, 1], new[] { "wins.tournament", "recruits.tournament", "peoples.max", "bonuses.all" }.Select(id => game.Long(id).Value));
    }

    [Fact]
    public void WhenTimeIsUpEverybodyStopsAndThePlayersCrowdStaysInView()
    {
        game.Long("peoples.bonus").Set(5);
        game.Manager.Timer.timer = 6;
        var mine = game.StartMatch();
        Play.Hold(Key.D);
        Play.Until(() => !game.Dispatcher.Started);
        var (counts, places) = (Counts(), Places());

        Play.Wait(3);

        Assert.Equal(counts, Counts());
        Assert.Equal(places, Places());
        Assert.True(mine.BigStart && Play.IsInView(mine.Object));
        Assert.Equal(0, game.Long("peoples.bonus").Value);

        int[] Counts() => [.. game.Manager.GetPlayers().Select(crowd => crowd.Count)];
        Vector3[] Places() => [.. Scene.FindComponents<CustomizerCrowd>().Select(look => look.Transform.Position)];
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(40)]
    public void LeavingAMatchEarlyRemovesEverybodyExceptTheCrowdInTheHangar(int frames)
    {
        Tell(Message.ToBattle);
        Tell(Message.ToBattle);
        Play.Frames(frames);
        Tell(Message.ToHangar);
        Tell(Message.GamePhase, GamePhase.Result);
        Tell(Message.RequestPage, Page.Base);
        Play.Wait(3);

        Assert.Equal(6, Scene.FindComponents<CustomizerCrowd>(evenInactive: true).Count);
        Assert.Empty(game.Manager.GetPlayers());
        Assert.Equal(1, game.Long("battles.daily").Value);
    }

    [Theory]
    [InlineData("dayOfSpeed", 15, 8)]
    [InlineData("magnet", 10, 12)]
    public void ASpecialDayChangesTheSpeedOfAllCrowdsOrTheRecruitingRadiusOfThePlayer(string day, float speed, float radius)
    {
        game.SetDay(day);
        var mine = game.StartEmptyMatch();
        var bot = game.AddBot(1, 2, Street);
        game.Grow(mine, 7);
        Play.Frames(2);

        Assert.All(mine.Followers.Concat(bot.Followers), follower => Assert.Equal(speed, follower.Controller!.Speed));
        Assert.Equal((speed, radius, 8), (mine.Controller.Speed, mine.Recruiter.Collider!.Radius, bot.Recruiter.Collider!.Radius));
    }

    [Fact]
    public void AMatchIsPausedWithoutFocusAndWhileThePlayerIsAskedWhetherToLeave()
    {
        var heard = Listen().Heard;
        game.StartEmptyMatch();
        Play.Wait(2.5);
        AssertTime(stands: false);

        Game.Focus(false);
        AssertTime(stands: true);
        Tell(Message.RequestPage, Page.BattleInfo);
        AssertTime(stands: true);
        Tell(Message.RequestPage, Page.ExitMenu);
        Game.Focus(true);
        AssertTime(stands: true);
        Tap("Leave/Panel/Stay");
        Play.Wait(0.5);
        AssertTime(stands: false);
        Tell(Message.RequestPage, Page.ExitMenu);
        Play.Frames(1);
        Tap("Leave/Panel/Leave");
        Play.Until(() => CurrentPage == Page.Base);
        Game.Focus(false);
        Play.Frames(2);
        Assert.Equal(1, Clock.Scale);

        void AssertTime(bool stands)
        {
            var before = heard.Count(one => one.Message == Message.Timer);
            Play.Wait(3);
            Assert.Equal(stands ? 0 : 3, heard.Count(one => one.Message == Message.Timer) - before);
        }
    }

    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1728, 1080)]
    public void EveryWindowSizeShowsASimilarAreaOfTheTownAndLittleBeyondItsWall(int width, int height)
    {
        Display.Size = new(width, height);
        var mine = game.StartEmptyMatch();
        Play.Wait(4);
        Assert.InRange(Enumerable.Range(0, 400).Count(i => Camera.Main!.HasInView(Centre + new Vector3(i % 20 * 6 - 57, 0, i / 20 * 6 + 9))), 95, 125);

        Move(mine, Centre + new Vector3(113, 0, 113));
        Play.Wait(4);
        Assert.InRange(Enumerable.Range(0, 400).Count(i => IsTown(Camera.Main!.RayThrough(Display.Size * new Vector2(i % 20 + 0.5f, i / 20 + 0.5f) / 20))), 200, 400);
        Assert.True(Play.IsInView(mine.Object));

        static bool IsTown(Ray ray) => ray.AtHeight(0) is { } place && Vector3.Max(Vector3.Abs(place - Centre), new(120)) == new Vector3(120);
    }

    [Fact]
    public void BotsStayNearTheirStartingPointsInBeginnerMatches()
    {
        Assert.InRange(Farthest(), 80, 400);
        game.CollectAndLeave();
        game.Manager.firstMatches = 3;
        Assert.InRange(Farthest(), 0, 75);

        float Farthest()
        {
            Play.FrameRate = 20;
            game.StartMatch().StartBonus(TimeBonusShield.Name, 600f, -1);
            Play.Wait(1);
            var homes = game.Manager.GetPlayers().Where(crowd => !crowd.IsMine).ToDictionary(crowd => crowd, crowd => crowd.Transform.Position);
            var farthest = 0f;
            for (var second = 0; second < 25; second++)
            {
                Play.Wait(1);
                farthest = Math.Max(farthest, homes.Where(bot => !bot.Key.IsDead).Max(bot => Vector3.Distance(bot.Key.Transform.Position, bot.Value)));
            }
            return farthest;
        }
    }

    [Fact]
    public void MatchesHaveTheirUsualLengthAgainAfterTheDayOfLongMatches()
    {
        game.SetDay("longMatch");
        game.StartMatch();
        Assert.Equal(180, game.Manager.Timer.MatchSeconds);
        Clock.SetNow(Clock.Now.AddDays(1.1));
        Play.Frames(1);
        Assert.Equal(120, game.Manager.Timer.MatchSeconds);
    }

    [Fact]
    public void TheStarterOfferGoesOnSaleAfterSixSessionsAndItsFollowersArePermanent()
    {
        game.Long("sessions").Set(5);
        Assert.Equal(0, game.Resource("time.offer").Value);
        game.Long("sessions").Increment(1);
        Assert.Equal(ExtensionsBase.CurrentTime(), game.Resource("time.offer").Value);

        var offer = game.Get<DataPurchase>(ReferenceType.Purchases, ProfileCrowd.OfferId);
        offer.Final(game.Player, "receipt");
        Assert.Equal(16, game.StartEmptyMatch().Count);
        game.CollectAndLeave();
        Assert.Equal(15, Preview.Followers.Count());
    }

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void TheTownFillsWithPeopleEquallyFastAtEveryFrameRate(int frameRate)
    {
        Play.FrameRate = frameRate;
        game.Dispatcher.botsCount = 0;
        game.StartMatch();

        Play.Wait(2);
        Assert.InRange(1000 - game.Dispatcher.RemainingStrollers, 110, 120);
        Play.Wait(6);
        Assert.InRange(game.Dispatcher.Neutrals, 320, 330);
    }

    [Fact]
    public void TheNumberOfStrollersIsLimitedAndLowerOnASlowDevice()
    {
        (game.Dispatcher.botsCount, game.Dispatcher.maxNeutralsCount) = (0, new(20, 40, 40));
        game.Dispatcher.Get<DevicePerformance>()!.referenceMemoryMax = (int)(Device.Memory >> 20) * 2;
        game.StartMatch();
        Play.Wait(3);
        Assert.Equal(5 + 40, game.Dispatcher.Bots.Count);

        game.CollectAndLeave();
        game.Dispatcher.SpawnBots(Centre, 3);

        Assert.Empty(game.Dispatcher.Bots);
        Assert.Equal((0.5, 30, 252.5f), (game.Resource("perfomance").Value, game.Dispatcher.maxNeutralsCount.current, game.Dispatcher.maxNeutralsOnScene.current));
    }

    [Theory]
    [InlineData(0, 0, 70, 3)]
    [InlineData(99999, 15, 20, 1)]
    public void TheRankOfABotDecidesItsInitialFollowersAndWhenItHunts(double experience, int followers, float searchDistance, int patience)
    {
        game.Resource("experience").Set(experience);
        (game.Dispatcher.botsCount, game.Difficulty.bonusProbability) = (1, 0);
        (game.Dispatcher.maxNeutralsCount, game.Difficulty.agression) = (Clamper.Zero, new(80, 80, 80));
        game.StartMatch();
        Play.Wait(1.2);

        var bot = game.Manager.GetPlayers().Single(crowd => !crowd.IsMine);
        Assert.Equal((followers + 1, searchDistance, 80 * patience), (bot.Count, bot.AI!.SearchDistance, bot.AI.AgressionCount));
        Assert.NotEmpty(bot.Nick);
    }

    [Fact]
    public void NoBotHasTheNameOfThePlayer()
    {
        game.Dispatcher.Nicks = ["Pip", "Pip", "Pip", "Okko"];
        (game.Dispatcher.botsCount, game.Dispatcher.maxNeutralsCount) = (2, Clamper.Zero);
        game.StartMatch();
        Play.Wait(1);

        Assert.Same(game.Mine, Assert.Single(game.Manager.GetPlayers(), crowd => crowd.Nick == "Pip"));
    }

    [Fact]
    public void EverySpawnPointInTheTownIsFreeAndReachable()
    {
        var way = new Vector3[64];
        Assert.All(Scene.FindComponents<Spawn>(), point =>
        {
            Assert.True(PhysicsWorld.IsFree(point.Position + Vector3.UnitY / 2, 1.5f, LayerMask.Of("Wall", "Car")), $"{point.Position - Centre}");
            var at = Preview.Leader!.Transform.Position;
            for (var leg = 0; leg < 4; leg++) at = way[NavigationArea.Current!.FindPath(at, point.Position, way) - 1];
            Assert.InRange(Vector3.Distance(at, point.Position), 0, 1);
        });
    }

    [Fact]
    public void PointJobMovesEachPositionAtItsOwnVelocity()
    {
        Vector3[] positions = [new(1, 2, 3), Vector3.Zero];
        Parallel.For(0, 2, new PointJob([new(2, 0, 0), new(0, -4, 6)], positions, 0.5f).Execute);
        Assert.Equal([new(2, 2, 3), new(0, -2, 3)], positions);
    }

    /// <summary>Only with a graphics card do people cast shadows. In the menu, which shows them from near, these are then finer.</summary>
    [Theory, InlineData("llvmpipe", false), InlineData("a card", true)]
    public void ShadowsEndNearerInTheMenuOnlyWherePeopleCastThem(string graphics, bool endNearer)
    {
        Device.Graphics = graphics;
        var sky = Scene.FindComponent<Sky>()!;
        Play.Wait(1);
        var menu = sky.ShadowRange;
        game.StartEmptyMatch();
        Play.Wait(5);
        Assert.Equal(endNearer, menu < sky.ShadowRange / 2);
    }
}
