using System.Text.Json;
using Vrex;

namespace Framework.Tests.Services;

public sealed class AnalyticsTests : IDisposable
{
    readonly ServedGame game = new ServedGame().Start();

    string File => game.PathOf("events.jsonl");

    public void Dispose() => game.Dispose();

    [Fact]
    public void EachEventIsWrittenAsOneLineOfValidJson()
    {
        var data = new Dictionary<string, object?> { ["text"] = "\"two\nlines\" ä", ["whole"] = 5L, ["small"] = 7, ["real"] = 0.5, ["single"] = 1.99f, ["flag"] = true };
        MonoBehaviourBase.Analytics!.SendEvent("all_kinds", data);
        ServedGame.Product("coins").Buy();
        Play.Frames(1);
        Play.Tap("TestStore/Dialog/Panel/Buy");
        Assert.Equal(6, data.Count);

        JsonElement[] events = [.. System.IO.File.ReadLines(File).Select(line => JsonDocument.Parse(line).RootElement)];
        Assert.Equal(["all_kinds", "soft_currency", "transaction"], events.Select(line => line.GetProperty("event").GetString()!));
        Assert.All(events, line => Assert.True(line.GetProperty("time").TryGetDateTime(out _)));
        Assert.Equal("""{"text":"\"two\nlines\" ä","whole":5,"small":7,"real":0.5,"single":1.99,"flag":true}""", events[0].GetProperty("data").GetRawText());
        var purchase = events[^1].GetProperty("data");
        Assert.Equal(("coins", "USD", 1.99, ServedGame.Product("coins").Transactions.Single()),
            (Text("inapp_id"), Text("currency"), purchase.GetProperty("price").GetDouble(), Text("transaction_id")));

        string Text(string name) => purchase.GetProperty(name).GetString()!;
    }

    [Fact]
    public void NoEventIsWrittenWithoutConsent()
    {
        ExtensionsBase.GetData<DataBool>(ReferenceType.Bools, "bools.privacyPolicy")!.Set(false);
        MonoBehaviourBase.Analytics!.SendEvent("secret", []);
        Assert.False(System.IO.File.Exists(File));
    }

    [Fact]
    public void TheEventFilesHaveALimitedSize()
    {
        var receiver = Scene.FindComponent<AnalyticsFile>()!;
        receiver.largestSize = 1000;
        for (var i = 0; i < 200; i++) receiver.SendEvent("step", new() { ["number"] = i });
        Assert.InRange(Directory.GetFiles(game.PathOf(""), "events*").Sum(file => new FileInfo(file).Length), 1000, 2200);
        Assert.EndsWith("{\"number\":199}}", System.IO.File.ReadLines(File).Last());
    }
}
