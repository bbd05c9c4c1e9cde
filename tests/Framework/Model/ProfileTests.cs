using System.Text.RegularExpressions;
using Vrex;

namespace Framework.Tests.Model;

public sealed class ProfileTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly SavedGame game;

    public ProfileTests() => game = new(folder.Path);

    public void Dispose()
    {
        game.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void TheFirstStartCreatesAllFilesAndTheNextOneReadsThem()
    {
        long? dateWhenLoaded = null;
        game.Start(whenLoaded: () => dateWhenLoaded = game.FirstStart.Value);

        Assert.Equal([0, 0, .1f, .2f, .3f, .4f, .5f, .6f, .7f, .8f, .9f, 1f, 1f], game.UI.Progress.Select(Convert.ToSingle));
        Assert.Equal(0, dateWhenLoaded);
        var date = game.FirstStart.Value;
        Assert.InRange(date, 1_700_000_000, long.MaxValue);
        Assert.Equal(100, game.Gold.Value);
        Assert.All(["resources", "strings", "purchases", "bools", "longs"], file => Assert.True(File.Exists(game.PathOf(file + ".json"))));

        Play.Wait(11);
        game.Start();
        Assert.Equal(date, game.FirstStart.Value);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void LoadingTheProfileAgainRestoresTheSavedValues()
    {
        var announced = 0;
        game.Start(whenLoaded: () => announced++);
        game.Gold.Increment(5);
        game.Profile.Load();
        Assert.Equal((100, 2), (game.Gold.Value, announced));
        Assert.Empty(game.Errors);
    }

    public static TheoryData<string, Action> Ends => new()
    {
        { "ten seconds", () => Play.Wait(10.1) },
        { "ten seconds of a standstill", () => { Clock.Scale = 0; Play.Wait(10.1); } },
        { "the focus goes", () => Game.Focus(false) },
        { "the focus goes during an ad", () => { new SceneObject("Ad").Add<HouseAd>(); Play.Frames(2); Game.Focus(false); } },
        { "a pause", () => Game.Pause(true) },
        { "the end of the program", Game.Close },
        { "a purchase", () => ExtensionsBase.GetDatas<DataPurchases>(ReferenceType.Purchases)!.Send() },
    };

    [Theory]
    [MemberData(nameof(Ends), DisableDiscoveryEnumeration = true)]
    public void ChangesAreSavedEveryTenSecondsAndAtInterruptionsAndPurchases(string moment, Action pass)
    {
        // A failing receiver must not stop the others.
        game.Start(whenLoaded: () => throw new InvalidOperationException(moment));
        game.Gold.Increment(50);
        Play.Frames(1);
        pass();
        Assert.Equal(150, game.Start().Gold.Value);

        game.Gold.Increment(50);
        Play.Wait(5);
        Assert.Equal(150, game.Start().Gold.Value);
    }

    [Fact]
    public void AnInterruptedSaveKeepsPriceAndGoodsConsistent()
    {
        var outcomes = new List<(double, long)>();
        var left = 0;
        for (var operations = 1; left <= 0; operations++)
        {
            left = int.MaxValue;
            game.Start(() => { if (Interlocked.Decrement(ref left) <= 0) throw new IOException("The process was killed"); });
            game.Gold.Set(100);
            game.Frequency.Set(3);
            game.Profile.SaveImmediate();

            game.Gold.Set(50);
            game.Frequency.Set(5);
            left = operations;
            game.Profile.SaveImmediate();

            game.Start();
            outcomes.Add((game.Gold.Value, game.Frequency.Value));
        }
        Assert.True(outcomes.Count > 5, $"The save was cut short only {outcomes.Count - 1} times");
        Assert.Equal([(100, 3), (50, 5)], outcomes.Distinct());
    }

    [Fact]
    public void WithoutABackupOnlyTheDamagedFileIsLost()
    {
        game.Start();
        game.Gold.Set(700);
        game.Frequency.Set(7);
        game.Profile.SaveImmediate();
        File.WriteAllText(game.PathOf("resources.json"), "{ \"items\": [ { \"id\": ");
        File.Delete(game.PathOf("copy.json"));

        game.Start();
        Assert.Equal("saves_lost", SavedGame.Notice);
        Assert.Equal((100, 7), (game.Gold.Value, game.Frequency.Value));
        Assert.Contains("resources.json", game.Errors.First());
        Assert.Single(Directory.GetFiles(game.PathOf(""), "*.unreadable"));
    }

    [Fact]
    public void AFailedSaveIsRepeatedLater()
    {
        game.Start();
        var obstacle = Directory.CreateDirectory(game.PathOf("resources.json.part"));
        game.Gold.Set(700);
        game.Profile.SaveImmediate();
        Assert.NotEmpty(game.Errors);
        Assert.Equal("saves_failed", SavedGame.Notice);
        Play.Wait(1);
        Play.Tap("SaveNotice/Panel/Ok");
        Play.Wait(21);
        Assert.Null(SavedGame.Notice);

        obstacle.Delete();
        Play.Wait(10.1);
        Assert.Equal(700, game.Start().Gold.Value);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("""{ "items": [ { "id": """)]
    [InlineData("""{ "things": [] }""")]
    [InlineData("""{ "items": [] }""")]
    [InlineData("""{ "items": [1, 2] }""")]
    [InlineData("""{ "items": [{ "id": "0", "refId": "resources.gold", "value": "much" }] }""")]
    public void ADamagedFileRestoresAllFilesFromARecentBackup(string? damaged)
    {
        game.Start();
        Have(700, 7);
        Play.Wait(125);
        Have(600, 8);
        Play.Wait(11);
        if (damaged == null) File.Delete(game.PathOf("resources.json"));
        else File.WriteAllText(game.PathOf("resources.json"), damaged);

        game.Start();
        Assert.Equal((700, 7, "saves_restored"), (game.Gold.Value, game.Frequency.Value, SavedGame.Notice));
        Assert.Equal(damaged, Directory.GetFiles(game.PathOf(""), "*.unreadable").Select(File.ReadAllText).SingleOrDefault());
        game.Start();
        Assert.Equal((700, null), (game.Gold.Value, SavedGame.Notice));

        void Have(double gold, long frequency)
        {
            game.Gold.Set(gold);
            game.Frequency.Set(frequency);
        }
    }

    [Fact]
    public void AfterAnErrorTheNextSaveWorks()
    {
        game.Start();
        var broken = new Unsavable(game.Gold.Reference!);
        var gold = game.Gold;
        var resources = gold.DataCollection!;
        resources.Add(broken);
        resources.Send();
        Play.Wait(10.1);
        Assert.Equal(["no form"], game.Errors);

        resources.Remove(broken);
        gold.Set(700);
        Play.Wait(10.1);
        Assert.Equal(700, game.Start().Gold.Value);
    }

    sealed class Unsavable(IReference record) : Data("broken", record)
    {
        public override Dictionary<string, object?> Serialize() => throw new InvalidOperationException("no form");
    }

    /// <summary>A file of an earlier version lacks the keys that are new since. A key that only some items have has been lost.</summary>
    [Fact]
    public void AMissingKeyIsOnlyReportedIfTheFileContainsItElsewhere()
    {
        const string Key = "prevValue", Line = $@",\s*""{Key}"": [\d.]+";
        game.Start().Profile.SaveImmediate();
        DataFolder.Current.Flush();
        var file = game.PathOf("resources.json");
        var text = File.ReadAllText(file);
        Assert.True(Regex.Count(text, Line) > 1);

        File.WriteAllText(file, Regex.Replace(text, Line, ""));
        Assert.Empty(game.Start().Complaints);
        File.WriteAllText(file, new Regex(Line).Replace(text, "", count: 1));
        Assert.Equal([$"Key was not found '{Key}'"], game.Start().Complaints);
    }

    [Fact]
    public void TheSingleSaveFileOfEarlierVersionsIsImportedOnce()
    {
        game.Start();
        game.Gold.Set(700);
        var document = game.Profile.GetJSON();
        Assert.Equal(["resources", "strings", "purchases"], game.Profile.GetJSONValues().Keys);
        foreach (var file in Directory.GetFiles(game.PathOf(""))) File.Delete(file);
        File.WriteAllText(game.PathOf("profile.json"), document);

        Assert.Equal(700, game.Start().Gold.Value);
        game.Gold.Set(800);
        Play.Wait(10.1);
        Assert.Equal(800, game.Start().Gold.Value);
    }
}
