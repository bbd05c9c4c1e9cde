using Vrex;

namespace Framework.Tests.Core;

public sealed class GameStateHandlerTests : IDisposable
{
    readonly Play play = new();
    readonly GameStateHandler handler;
    readonly List<string> sent = [];

    public GameStateHandlerTests()
    {
        handler = new SceneObject("handler").Add<GameStateHandler>(it => it.pageRelations =
        [
            new() { currentPage = Page.Shop, previousPage = Page.Main },
            new() { currentPage = Page.Settings, previousPage = Page.Base },
            new() { currentPage = Page.Settings, previousPage = Page.Battle, isBattleRelation = true },
            new() { currentPage = Page.Quests },
        ]);
        handler.AddSubscriber(new Witness(sent, handler));
    }

    public void Dispose()
    {
        play.Dispose();
        Device.QuitRequested = false;
    }

    [Theory]
    [InlineData(Page.Base, Page.Settings, "CancelPage Settings, SetPage Base", Page.Base)]
    [InlineData(Page.Battle, Page.Settings, "CancelPage Settings, SetPage Battle, LockCursor True", Page.Battle)]
    [InlineData(Page.Base, Page.Shop, "CancelPage Shop", Page.Shop)]
    [InlineData(Page.Base, Page.Quests, "CancelPage Quests", Page.Quests)]
    [InlineData(Page.Base, Page.Daily, "CancelPage Daily", Page.Daily)]
    public void CancelReturnsToThePreviousPageIfThePageRelationsNameOne(Page from, Page cancelled, string expected, Page then)
    {
        SetPage(from);
        SetPage(cancelled);
        sent.Clear();

        Press(ButtonKey.Cancel, ButtonMode.Down);

        Assert.Equal(expected, string.Join(", ", sent));
        Assert.Equal(then, handler.CurrentPage);
        Assert.Equal(cancelled, handler.LastPage);
    }

    [Fact]
    public void TheTabKeyShowsTheResultOnlyInBattle()
    {
        Press(ButtonKey.Tab, ButtonMode.Down);
        SetPage(Page.Battle);
        Press(ButtonKey.Tab, ButtonMode.Down);
        Press(ButtonKey.Tab, ButtonMode.Press);
        Press(ButtonKey.Tab, ButtonMode.Up);

        Assert.Equal(["LockCursor True", "Result True TabPressed", "Result False TabPressed", "LockCursor True"], sent);
    }

    [Fact]
    public void ConfirmingTheExitEndsTheProgram()
    {
        handler.Reaction(Message.ApplyWindowApply, [false]);
        handler.Reaction(Message.ApplyWindowApply, [true, Page.Base]);
        Assert.False(Device.QuitRequested);

        handler.Reaction(Message.ApplyWindowApply, [true]);

        Assert.True(Device.QuitRequested);
        Assert.Equal(["Disconnect", "Exit True", "Disconnect"], sent);
    }

    void SetPage(Page page) => handler.Reaction(Message.SetPage, [page]);
    void Press(ButtonKey key, ButtonMode mode) => handler.Reaction(Message.Button, [key, mode]);

    /// <summary>Records the messages of the handler and passes them back to it, as the UI hub does.</summary>
    sealed class Witness(List<string> sent, GameStateHandler handler) : ISubscriber
    {
        public string Description { get; set; } = "";

        public void Reaction(Message message, object?[] parameters)
        {
            sent.Add(string.Join(' ', [message, .. parameters]));
            handler.Reaction(message, parameters);
        }
    }
}
