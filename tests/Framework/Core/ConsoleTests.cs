using System.Text;
using Vrex;
using Vrex.CONSOLE;

namespace Framework.Tests.Core;

public sealed class ConsoleTests : IDisposable
{
    readonly Play play = new();
    readonly Receiver game = new();
    readonly RealtimeConsole console;

    public ConsoleTests()
    {
        ContentFolder.MountCommon();
        console = Resources.Load<Template>("SystemInstantiator/Console")!.Create().Get<RealtimeConsole>()!;
        console.AddSubscriber(game);
        Play.Frames(1);
        InputState.Type(new Rune('`'));
        Play.Strike(Key.Grave);
    }

    string[] Cheats => [.. game.Heard.Select(heard => string.Join(' ', heard.Parameters))];

    public void Dispose() => play.Dispose();

    [Theory]
    [InlineData("CREDITS 500", Cheat.Credits, 500, "")]
    [InlineData("slomo fast now", Cheat.Slomo, 0, "fast")]
    [InlineData("slomo 0.5", Cheat.Slomo, 0.5, "")]
    [InlineData("suicide", Cheat.Suicide, 0, "")]
    public void ATypedCommandIsSentToSubscribers(string command, Cheat cheat, float value, string word)
    {
        Enter(command);

        var (message, parameters) = Assert.Single(game.Heard);
        Assert.Equal(Message.Cheat, message);
        Assert.Equal([cheat, value, word], parameters);
        Assert.Contains(console.History, line => line.EndsWith($"{command}<color=green> - done</color>"));
    }

    [Theory]
    [InlineData("none")]
    [InlineData("3")]
    [InlineData("xyz 5")]
    public void AnUnknownCommandIsReported(string command)
    {
        Enter(command);

        Assert.Empty(game.Heard);
        Assert.EndsWith($"{command}<color=red> - not found!</color>", console.History.Last());
    }

    [Fact]
    public void TabCompletesACommandAndArrowsBrowseTheHistory()
    {
        Enter("cr", Key.Tab);
        Enter("cr", Key.Tab, Key.Tab, Key.Tab);
        Enter("cr", Key.Tab, Key.Tab, Key.Tab, Key.Tab);
        Assert.Equal(["Credits 0 ", "Credits 1000 ", "Credits 0 "], Cheats);

        game.Heard.Clear();
        Enter("expa 1");
        Enter("", Key.Up);
        Enter("", Key.Up, Key.Up, Key.Up, Key.Down);
        Enter("", Key.Down);
        Assert.Equal(["Expa 1 ", "Expa 1 ", "Expa 1 ", "Credits 0 "], Cheats);
    }

    [Fact]
    public void ALogFileRecordsLinesWithoutExceptionsUntilItIsClosed()
    {
        using var folder = new TemporaryFolder();
        var path = Path.Combine(folder.Path, "game.log");
        using (new FileDebug(path))
        {
            Log.Info("Moored", new SceneObject("Boat"));
            Log.Error(new InvalidOperationException("Sunk"));
        }
        Log.Info("Late");
        Assert.Equal(["Moored from Boat"], File.ReadLines(path).Where(line => line is [not ' ', ..]));
        Assert.Contains(nameof(ConsoleTests), File.ReadAllText(path));
    }

    [Fact]
    public void TheConsoleShowsTheLogAndOneKeyOpensAndClosesIt()
    {
        Log.Warning("something happened", console);
        Assert.EndsWith("something happened<color=yellow> from Console</color>", console.History.Last());

        Play.Type("half");
        Play.Strike(Key.Grave);
        Assert.False(console.IsOpen);
        Enter("suicide");
        Play.Strike(Key.Grave);
        Enter("expa 2");
        Assert.Equal(["Expa 2 "], Cheats);

        Play.Tap(new Vector2(Display.Size.X - 60, Display.Size.Y * 0.75f - 20));
        Assert.False(console.IsOpen);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void TheConsoleShowsAsManyLinesAsFitAndCanHideTheLog()
    {
        Display.Size = new(1280, 720);
        for (var line = 1; line <= 30; line++) Log.Info($"line {line}");
        Assert.Equal(10, console.History.Count());
        Assert.EndsWith("line 21", console.History.First());

        console.showLogsInConsole = false;
        console.CheckForCheats("debug");
        Assert.False(console.DebugOn);
        Assert.Contains("debug<color=green>", console.History.Last());
    }

    [Fact]
    public void TextFieldsOfTheGameReceiveNoKeysWhileTheConsoleIsOpen()
    {
        var field = new SceneObject("Name").Add<TextInput>();
        field.IsFocused = true;
        Enter("expa 2");
        Play.Strike(Key.Grave);
        Play.Type("Pip");

        Assert.Equal(["Expa 2 "], Cheats);
        Assert.Equal("Pip", field.Text);
    }

    [Fact]
    public void TheKeyThatOpensTheConsoleCanAlsoTypeIntoAField()
    {
        Play.Strike(Key.Grave);
        var field = new SceneObject("Name").Add<TextInput>();
        field.IsFocused = true;
        InputState.Type(new Rune('ё'));
        Play.Strike(Key.Grave);
        Assert.Equal(("ё", false), (field.Text, console.IsOpen));

        field.IsFocused = false;
        Play.Strike(Key.Grave);
        KeyboardLayout.Read(code => code == 41 ? '0' : 'A');    // a Hungarian keyboard
        Play.Type("credits 1");
        InputState.Type(new Rune('0'));
        Play.Strike(Key.Grave);
        Enter("");
        Assert.Equal(["Credits 10 "], Cheats);
    }

    static void Enter(string command, params Key[] keys)
    {
        Play.Type(command);
        foreach (var key in keys) Play.Strike(key);
        Play.Strike(Key.Enter);
    }
}
