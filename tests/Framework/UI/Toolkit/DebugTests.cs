using ZuTools;

namespace Framework.Tests.UI.Toolkit;

public class DebugTests
{
    const string Settings = """
        { "filter": ["ship"], "ignore": ["sunk", "V-0"], "items": [{ "type": "Widget", "enabled": true, "color": "#ffffff" }, { "type": "Sound" }] }
        """;

    [Theory]
    [InlineData(LogLevel.Info, DebugType.Widget, "a ship", true)]
    [InlineData(LogLevel.Info, DebugType.Widget, "a boat", false)]
    [InlineData(LogLevel.Info, DebugType.Widget, "a >>>boat", true)]
    [InlineData(LogLevel.Info, DebugType.Widget, "a sunk ship", false)]
    [InlineData(LogLevel.Info, DebugType.Sound, "a ship", false)]
    [InlineData(LogLevel.Info, DebugType.Model, "a >>>ship", false)]
    [InlineData(LogLevel.Warning, DebugType.Model, "a ship", false)]
    [InlineData(LogLevel.Error, DebugType.Model, "a sunk boat", true)]
    public void DebugSettingsFilterTheLog(LogLevel level, DebugType channel, string text, bool written)
    {
        using var play = new Play(("Prefabs/UI/ZuDebug.json", Settings));
        Write(level, channel, text);
        var expected = $"<color=#007F7F>Zu{channel}: </color><color=#{(channel == DebugType.Widget ? "FFFFFF" : "909090")}>{text.Replace(">>>", "")}</color>";
        Assert.Equal(written ? [(level, expected)] : [], play.Lines.Skip(1).Select(line => (line.Level, line.Text)));
    }

    [Fact]
    public void ADebugLineNamesItsViewAndCanBeFilteredByItsId()
    {
        using var play = new Play(("Prefabs/UI/ZuDebug.json", Settings));
        var (first, second) = (new SceneObject("One").Add<ZuView>(), new SceneObject("Two").Add<ZuView>());
        ZuDebug.Log(DebugType.Widget, first, "ship");
        ZuDebug.Log(DebugType.Widget, second, "ship {0}", 1);
        Assert.Equal("<color=#007F7F>ZuWidget: </color> <color=#FFFFFF>ship 1</color> <color=#C3C3C3>(V-1: Two)</color>", Assert.Single(play.Lines.Skip(1)).Text);
    }

    [Fact]
    public void MissingDebugSettingsOrAWrongFormatThrowNoException()
    {
        using var play = new Play();
        ZuDebug.Log(DebugType.Model, "a {0}");
        ZuDebug.Error(DebugType.Model, "a {0} {1}", 1);
        Assert.Equal(["[ZuDebug instance is NULL] You need to setup ZuDebug.asset", "[NULL] a {0}",
            "[ZuDebug instance is NULL] ZuDebug format exception", "[ZuDebug instance is NULL] ZuDebug format exception"], play.Lines.Select(line => line.Text));
        Assert.Equal("", ZuDebug.GetStringFormat("{0}", new object[11]));
        Assert.Equal(["Unsupported number of params: 11"], play.Errors);
    }

    static void Write(LogLevel level, DebugType channel, string text)
    {
        if (level == LogLevel.Info) ZuDebug.Log(channel, text);
        else if (level == LogLevel.Warning) ZuDebug.Warning(channel, text);
        else ZuDebug.Error(channel, text);
    }
}
