using Vrex;

namespace Framework.Tests.Services;

public sealed class RemoteSettingsTests : IDisposable
{
    readonly ServedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void RemoteSettingsFollowTheirFileAndReturnToTheDefault()
    {
        Write("""{ "longs.ads.freq": 5, "longs.registrationDate": 1 }""");
        game.Start();
        Assert.Equal(5, Frequency);
        Assert.NotEqual(1, ServedGame.Number("longs.registrationDate").Value);

        Write("""{ "longs.ads.freq": 8 }""");
        Assert.Equal(8, Frequency);
        Write("{}");
        Assert.Equal(3, Frequency);
    }

    [Theory]
    [InlineData("""{ "longs.ads.freq": """), InlineData("[5]")]
    public void WithABrokenFileTheFormerSettingsStayAlsoAfterARestart(string broken)
    {
        Write("""{ "longs.ads.freq": 8 }""");
        game.Start();
        Assert.Equal(8, Frequency);
        Write(broken);
        Assert.Equal(8, Frequency);
        Assert.Single(game.Errors);

        MonoBehaviourBase.Profile!.SaveImmediate();
        DataFolder.Current.Flush();
        game.Start();
        Assert.Equal(8, Frequency);
        Assert.Single(game.Errors);
    }

    static long Frequency
    {
        get
        {
            Play.Wait(1.1);
            return ServedGame.Number("longs.ads.freq").Value;
        }
    }

    /// <summary>Writes the settings file with a later time than before, however fast the test runs.</summary>
    void Write(string text)
    {
        var file = game.PathOf("remote.json");
        var time = File.GetLastWriteTimeUtc(file).AddSeconds(1);
        File.WriteAllText(file, text);
        File.SetLastWriteTimeUtc(file, time);
    }
}
