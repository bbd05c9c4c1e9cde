namespace Farm.Tests;

public class QuestTests : WindowTest
{
    /// <summary>Paths of the first quest and of the button that calls the rainbow.</summary>
    static readonly string first = Panel("Quests", "List/Quest_0"), rainbow = Panel("Quests", "Rainbow/Call");

    /// <summary>Number of quest marks, which call the rainbow.</summary>
    DataLong Marks => game.Get<DataLong>(ReferenceType.Longs, "longs.rainbow");

    [Theory]
    [InlineData("doghouse", "Knock on the kennel {0} times", "1/{0}", "{0}/{0}")]
    [InlineData("gold", "Collect {0} gold", "5%", "100%")]
    public void AQuestShowsItsProgressAndPaysItsRewardOnce(string name, string text, string begun, string done)
    {
        var quest = Begin(name);
        var gems = game.Gems.Value;
        var rolled = game.Farm.Quests.Slots[0];
        quest.Resource.Increment(1);
        Open();
        Assert.Equal((string.Format(text, quest.Amount), string.Format(begun, quest.Amount)), (TextOf(first + "/Text"), TextOf(first + "/Progress/Label")));
        Assert.False(Part<Button>(first + "/Collect").Interactable);

        quest.Resource.Increment(100);
        Play.Frames(1);
        Assert.Equal((string.Format(done, quest.Amount), $"x {rolled.Gems}"), (TextOf(first + "/Progress/Label"), TextOf(first + "/Prize/Gems/Amount")));
        Tap(first + "/Skip");
        Play.Tap(Root + first + "/Collect");
        Play.Click();
        Crash();
        Assert.Equal((rolled.Exp, 1), (game.Farm.Experience.Value, Marks.Value));
        Assert.InRange(game.Gems.Value, gems + rolled.Gems, double.MaxValue);
    }

    [Fact]
    public void AfterTheLastRankTheBarStaysFullAndQuestsPromiseNoExperience()
    {
        Begin("doghouse");
        Open();
        Assert.True(Shows(first + "/Prize/Experience"));
        game.Farm.Experience.Set(400_000);
        Request(Page.Base);
        Open();
        Assert.Equal(("80", 1), (TextOf("ResourceBar/Rank/Badge/Level"), Part<Image>("ResourceBar/Rank/Progress").Amount));
        Assert.Equal((true, false), (Shows(first + "/Prize/Gems"), Shows(first + "/Prize/Experience")));
    }

    [Fact]
    public void ASkippedQuestGivesNothingAndIsReplacedAfterTenMinutes()
    {
        var quest = Begin("doghouse");
        Open();
        Tap(first + "/Skip");
        quest.Resource.Increment(100);
        Play.Wait(1);
        Assert.Equal(("A new quest is on its way", "09m 58s", 0), (TextOf(first + "/Text"), TextOf(first + "/Wait/Time"), Marks.Value));
        FarmGame.Jump(600);
        Play.Wait(1.1);
        Assert.True(Shows(first + "/Collect") && !Shows(first + "/Wait"));
    }

    [Fact]
    public void NineQuestMarksCallTheRainbowAndAreKeptIfItCannotStart()
    {
        Marks.Set(8);
        Begin("doghouse").Resource.Increment(100);
        Open();
        Assert.False(Part<Button>(rainbow).Interactable);
        Tap(first + "/Collect");

        var price = game.Weather("rainbow").Reference!.price;
        price.amount = 1;
        Tap(rainbow);
        Assert.Equal(9, Marks.Value);
        price.amount = 0;
        Tap(rainbow);
        Assert.Equal((0, false, "59m 59s"), (Marks.Value, Part<Button>(rainbow).Interactable, TextOf(Panel("Quests", "Rainbow/Title"))));
    }

    [Fact]
    public void TheRandomValuesOfEachQuestSlotAreSavedUnderItsNumber()
    {
        Begin("doghouse");
        var quests = game.Farm.Quests;
        var saved = quests.Serialize();
        for (var slot = 0; slot < DataQuestsFarm.SlotsCount; slot++)
            Assert.Equal<object?>(
                [quests.ActiveItems[slot], quests.Gems[slot], quests.Exp[slot], quests.Amount[slot], quests.TAmount[slot]],
                ((string[])["active", "gems", "exp", "amount", "targetAmount"]).Select(key => saved[$"{key}{slot + 1}"]));
    }

    /// <summary>Starts a quest in the first slot.</summary>
    DataQuestFarm Begin(string name)
    {
        var quests = game.Farm.Quests;
        var quest = game.Get<DataQuestFarm>(ReferenceType.Quests, "quests." + name);
        while (quests.ActiveItems.IndexOf(quest.ReferenceId) is >= 0 and var slot) quests.GetInactiveQuest(slot, game.Player);
        quests.ActivateQuest(quest, 0, game.Player);
        return quest;
    }

    /// <summary>Opens the list of quests.</summary>
    static void Open() => Tap("CornerRight/Quests/Button");
}
