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
        Resources.Mount(new FolderRoot(Path.Combine(ContentFolder.FullPath, "common")));
        console = Resources.Load<Template>("SystemInstantiator/Console")!.Create().Get<RealtimeConsole>()!;
        console.AddSubscriber(game);
        Play.Frames(1);
        InputState.Type(new Rune('`'));
        Play.Strike(Key.Grave);
    }

    string Command => Play.Find("Command").Get<TextInput>()!.Text;
    string History => Play.Find("History").Get<Label>()!.Text;

    public void Dispose() => play.Dispose();

    [Theory]
    [InlineData("CREDITS 500", Cheat.Credits, 500, "")]
    [InlineData("slomo fast now", Cheat.Slomo, 0, "fast")]
    [InlineData("slomo 0.5", Cheat.Slomo, 0.5, "")]
    [InlineData("suicide", Cheat.Suicide, 0, "")]
    public void ATypedCheatReachesTheSubscribers(string command, Cheat cheat, float value, string word)
    {
        Enter(command);

        var (message, parameters) = Assert.Single(game.Heard);
        Assert.Equal(Message.Cheat, message);
        Assert.Equal([cheat, value, word], parameters);
        Assert.Contains($"{command}<color=green> - done</color>", History);
        Assert.Equal("", Command);
    }

    [Theory]
    [InlineData("none")]
    [InlineData("3")]
    [InlineData("xyz 5")]
    public void WhatIsNoCheatIsListedAsSuch(string command)
    {
        Enter(command);

        Assert.Empty(game.Heard);
        Assert.Contains($"{command}<color=red> - not found!</color>", History);
    }

    [Fact]
    public void TabCompletesAndArrowsRecall()
    {
        Play.Type("cr");
        string[] completions = ["credits", "credits 100", "credits 1000", "credits"];
        Assert.Equal(completions, completions.Select(_ => After(Key.Tab)));

        Enter("");
        Enter("expa 1");
        Assert.Equal(["expa 1", "credits", "expa 1"], [After(Key.Up), After(Key.Up), After(Key.Up)]);
        Assert.Equal("credits", After(Key.Down));
    }

    [Fact]
    public void ShowsTheLogAndOpensAndClosesWithOneKey()
    {
        Log.Warning("something happened", console);
        Play.Frames(1);
        Assert.Contains("something happened<color=yellow> from Console</color>", History);

        Play.Type("half");
        Play.Strike(Key.Grave);
        Assert.Null(Scene.Find("Command"));
        Play.Strike(Key.Grave);
        Assert.Equal("", Command);

        Play.Tap("Console/Window/Close");
        Assert.Null(Scene.Find("Command"));
        Assert.Empty(play.Errors);
    }

    static void Enter(string command)
    {
        Play.Type(command);
        Play.Strike(Key.Enter);
        Play.Frames(1);
    }

    string After(Key key)
    {
        Play.Strike(key);
        return Command;
    }
}
