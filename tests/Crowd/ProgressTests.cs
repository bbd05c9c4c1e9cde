namespace Crowd.Tests;

/// <summary>Skins and effects, how the player gets them and whether they are saved. Also the schedule of special days.</summary>
public sealed class ProgressTests : IDisposable
{
    readonly CrowdGame game = new();

    IEnumerable<DataObjectCrowd> Objects => game.Skins.Items.Concat(game.Effects.Items).Cast<DataObjectCrowd>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ANewPlayerOwnsOnlyTheSelectedSkinAndEffects()
    {
        Assert.Equal(["units.runner", "effects.recruit.puff", "effects.permanent.ring", "effects.kill.confetti"], Available());
        Assert.Equal(Available(), Objects.Where(item => item.IsCurrent).Select(item => item.ReferenceId));
    }

    [Fact]
    public void ABoughtItemIsPaidOnceAndIsTheOnlySelectedOneOfItsGroupAfterARestart()
    {
        var (lightning, chef) = (game.Effect("kill.lightning"), game.Skin("chef"));
        game.Coins.Set(1099);
        Assert.False(lightning.Buy(game.Player) || lightning.Bought);

        game.Coins.Set(3000);
        Assert.True(lightning.Buy(game.Player) && chef.Buy(game.Player));
        Assert.False(chef.Buy(game.Player));
        game.Return();

        Assert.Equal(3000 - 1100 - 250, game.Coins.Value);
        Assert.Equal(["units.chef", "effects.recruit.puff", "effects.permanent.ring", "effects.kill.lightning"], Objects.Where(item => item.IsCurrent).Select(item => item.ReferenceId));
        Assert.Same(game.Skin("chef"), game.Manager.Preview.Skin);
    }

    [Fact]
    public void EveryQuestGradeUnlocksItsRewardPermanently()
    {
        foreach (var quest in ExtensionsBase.GetRefs<ReferenceQuests>(ReferenceType.Quests)!.itemsLong)
            foreach (var grade in quest.grades.items)
            {
                var (number, before) = (game.Get<DataLong>(ReferenceType.Longs, quest.longId), Available());
                number.Set((long)grade.amount - 1);
                Assert.Equal(before, Available());
                number.Increment(1);
                Assert.Equal([grade.reward.ResourceId], Available().Except(before));
            }
        var all = Available();
        game.Return();

        Assert.Equal(all, Available());
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void AnEffectReadFromADictionaryFillsInItsIconAndPriceId()
    {
        var form = game.Effect("kill.lightning").Reference!.Serialize();
        (form["id"], form["icon"]) = ("effects.new", "");
        var read = (ReferenceEffectCrowd)new ReferenceEffectsCrowd().CreateItem(form)!;
        Assert.Equal((true, "effects.new.price", "UI/Icons/Effects/effects.new"), (read.CanBuy, read.Price.Id, read.Icon));

        ((Dictionary<string, object?>)form["price"]!)["amount"] = 0.0;
        read.Deserealize(form);
        Assert.Equal((false, ""), (read.CanBuy, read.Price.Id));
    }

    [Fact]
    public void EveryRecordHasAPictureAndATranslatedName()
    {
        ReferenceType[] kinds = [ReferenceType.Units, ReferenceType.Effects, ReferenceType.Ranks, ReferenceType.GameEvents, ReferenceType.Features, ReferenceType.Purchases];
        Assert.All(kinds.SelectMany(kind => ExtensionsBase.GetRefs<ReferenceCollection>(kind)!.Items).Cast<Reference>(), record =>
        {
            Assert.NotNull(Resources.Load<Picture>(record.Icon));
            Assert.NotEqual(record.Name, record.Name.Translate());
        });
    }

    [Theory]
    [InlineData(60, 86399, true, false)]
    [InlineData(60, 86459, false, false)]
    [InlineData(60, 86461, true, true)]
    [InlineData(0, 86401, true, true)]
    [InlineData(0, -20, true, false)]
    [InlineData(0, -500, false, false)]
    [InlineData(60, -30 * 86400, true, true)]
    public void ASpecialDayEndsOnTimeAndTheNextStartsAfterThePauseAlsoIfTheClockIsCorrected(double pause, int seconds, bool isOn, bool isNew)
    {
        game.SetDay("lucky");
        game.SpecialDays.Reference!.delay = pause;
        var start = game.SpecialDays.Current!.StartTS;
        Clock.SetNow(Clock.Now.AddSeconds(seconds));
        Play.Frames(1);

        new GameEventManager().Init();

        Assert.Equal((isOn, !isNew), (game.SpecialDays.CurrentIsActual, game.SpecialDays.Current.IsInformed));
        Assert.Equal(isNew ? ExtensionsBase.CurrentTime() : start, game.SpecialDays.Current.StartTS, 1.0);
        Assert.Single(game.SpecialDays.Items, day => ((DataGameEvent)day).StartTS > 0);
    }

    [Fact]
    public void SpecialDaysAreDrawnInProportionToTheirWeights()
    {
        foreach (var day in game.SpecialDays.Reference!.items) day.weight = day.id switch { "events.lucky" => 100, "events.magnet" => 300, _ => 0 };
        var manager = new GameEventManager();

        var drawn = Enumerable.Range(0, 400).Select(_ =>
        {
            manager.Current = null;
            manager.Init();
            return manager.Current!.ReferenceId;
        }).CountBy(id => id).ToDictionary();

        Assert.InRange(drawn["events.magnet"], 270, 330);
        Assert.Equal(400, drawn["events.magnet"] + drawn["events.lucky"]);
    }

    [Fact]
    public void SpecialDaysThatWouldBringThePlayerNothingAreLeftOut()
    {
        foreach (var id in new[] { "statuette.cat", "statuette.dino", "statuette.robot" }) game.Long(id).Set(14);
        foreach (var item in Objects.Where(item => item.Reference!.CanBuy)) item.Bought = true;
        game.Get<DataPurchase>(ReferenceType.Purchases, ProfileCrowd.OfferId).Final(game.Player, "");
        game.Resource("experience").Set(MonoBehaviourBase.RankSystem!.GetRank(11)!.Cost);

        var drawn = Enumerable.Range(0, 200).Select(_ =>
        {
            game.SpecialDays.Current = null;
            game.Manager.Reaction(Message.SetPage, [Page.Base]);
            return game.SpecialDays.Current!.ReferenceId;
        }).Distinct().Order();

        Assert.Equal(["events.dayOfForce", "events.dayOfSpeed", "events.doubleBonuses", "events.longMatch", "events.magnet", "events.oneBonus"], drawn);
    }

    List<string> Available() => [.. Objects.Where(item => item.Available(game.Player)).Select(item => item.ReferenceId)];
}
