using System.Text.Json.Nodes;
using Vrex;

namespace Framework.Tests.Services;

public sealed class StoreTests : IDisposable
{
    const string Dialog = "TestStore/Dialog/Panel/";

    readonly ServedGame game = new ServedGame().Start();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("resources.json")]
    [InlineData("purchases.json")]
    [InlineData("receipts.json")]
    public void APurchaseSurvivesADamagedFile(string file)
    {
        game.Start();
        Buy(ServedGame.Product("quiet"), "Buy");
        File.WriteAllText(game.PathOf(file), "{}");
        game.Start();
        Assert.Equal((107, 1), (ServedGame.Gold, ServedGame.Product("quiet").Count));
        Assert.Equal("saves_restored".Translate(), Play.Find("SaveNotice/Panel/Text").Get<Label>()!.Text);
        Assert.Contains("quiet", File.ReadAllText(game.PathOf("receipts.json")));
    }

    [Fact]
    public void AFailingListenerStopsNeitherAPurchaseNorItsSaving()
    {
        game.Start();
        var gold = ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, "resources.gold")!;
        Action fail = () => throw new InvalidOperationException("listener");
        gold.OnChangedItem = fail + gold.OnChangedItem;
        var purchases = ServedGame.Product("coins").DataCollection!;
        purchases.OnChangedCollection = fail + purchases.OnChangedCollection;
        Buy(ServedGame.Product("coins"), "Buy");
        Assert.False(purchases.Changed);
        Assert.Equal(["listener"], game.Errors.Distinct());
        game.Start();
        Assert.Equal(150, ServedGame.Gold);
    }

    [Fact]
    public void APaymentIsDeliveredExactlyOnceWhereverTheGameIsKilled()
    {
        var expected = ServedGame.Gold;
        var left = 0;
        var kills = 0;
        for (; left <= 0; kills++)
        {
            left = int.MaxValue;
            game.Start(Change);
            ServedGame.Product("coins").Buy();
            Play.Frames(1);
            left = kills;
            Play.Tap(Dialog + "Buy");

            Directory.Delete(game.PathOf("receipts.json.tmp"));
            game.Start();
            expected += 50;
            Assert.Equal((expected, kills + 1), (ServedGame.Gold, ServedGame.Product("coins").Count));
            Assert.Equal(expected, Restarted());
        }
        Assert.True(kills > 5, $"The save was cut short only {kills - 1} times");

        // After the kill nothing is written any more, neither the saved game nor the receipts.
        void Change()
        {
            var rest = Interlocked.Decrement(ref left);
            if (rest < int.MaxValue / 2) Directory.CreateDirectory(game.PathOf("receipts.json.tmp"));
            if (rest < 0) throw new IOException("The process was killed");
        }
    }

    [Fact]
    public void APurchaseThatCouldNotBeSavedIsDeliveredAgain()
    {
        var full = false;
        game.Start(() => { if (full) throw new IOException("The disk is full"); });
        ServedGame.Product("coins").Buy();
        Play.Frames(1);
        full = true;
        Play.Tap(Dialog + "Buy");
        Assert.Equal(150, ServedGame.Gold);
        Assert.Equal(150, Restarted());
        Assert.Equal(150, Restarted());
    }

    /// <summary>Each new price is saved at once, so updating many duplicates would take long.</summary>
    [Fact]
    public void ManyDuplicatePurchasesDoNotSlowDownTheStart()
    {
        var file = game.PathOf("purchases.json");
        var saved = JsonNode.Parse(File.ReadAllText(file))!;
        var entries = saved["items"]!.AsArray();
        for (var i = 0; i < 100; i++)
        {
            var entry = entries[0]!.DeepClone();
            entry["id"] = $"double {i}";
            entry["fullPrice"] = "";
            entries.Add(entry);
        }
        File.WriteAllText(file, saved.ToJsonString());

        var changes = 0;
        game.Start(() => Interlocked.Increment(ref changes));
        Assert.InRange(changes, 0, 50);
    }

    [Fact]
    public void GoodsAreDeliveredOnlyAfterThePayment()
    {
        var coins = ServedGame.Product("coins");
        Assert.Equal("1.99 USD", coins.FullPrice);
        Assert.Equal("Only 0.99 USD", ServedGame.Product("quiet").FullPrice);

        Buy(coins, "Cancel");
        Buy(coins, "Buy", refused: true);
        Assert.Equal((0, 100), (coins.Count, ServedGame.Gold));

        Buy(coins, "Buy");
        Buy(coins, "Buy");
        Assert.Equal((2, 200), (coins.Count, ServedGame.Gold));
        Assert.Equal(2, coins.Transactions.Distinct().Count());
        Assert.InRange(ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, "resources.gift")!.Value, ExtensionsBase.CurrentTime() - 60, ExtensionsBase.CurrentTime());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void OnlyOneTimePurchasesAreRestoredAndOnlyOnce()
    {
        Buy(ServedGame.Product("coins"), "Buy");
        Buy(ServedGame.Product("quiet"), "Buy");
        ServedGame.Product("quiet").Buy();
        Restore();
        Assert.Null(Scene.Find(Dialog + "Buy"));
        Assert.Equal((1, 1, 157), (ServedGame.Product("coins").Count, ServedGame.Product("quiet").Count, ServedGame.Gold));

        // The player has lost the saved game, but not the receipts.
        foreach (var file in new[] { "purchases.json", "resources.json", "copy.json" }) File.Delete(game.PathOf(file));
        game.Start();
        Assert.Equal(0, ServedGame.Product("quiet").Count);
        Restore();
        Restore();
        Assert.Equal((0, 1, 107), (ServedGame.Product("coins").Count, ServedGame.Product("quiet").Count, ServedGame.Gold));
    }

    double Restarted()
    {
        game.Start();
        return ServedGame.Gold;
    }

    static void Restore()
    {
        Tell(Message.RestoreTransactions);
        Play.Frames(1);
    }

    static void Buy(DataPurchase product, string answer, bool refused = false)
    {
        Scene.FindComponent<TestStore>()!.refuses = refused;
        product.Buy();
        product.Buy();
        Play.Frames(1);
        Play.Tap(Dialog + answer);
        Assert.Null(Scene.Find(Dialog + answer));
    }
}
