using Vrex;

namespace Framework.Tests.Core;

public sealed class EventsQueueTests : IDisposable
{
    readonly Play play = new();
    readonly EventsQueue queue = new SceneObject("queue").Add<EventsQueue>();
    readonly Hub hub = new SceneObject("hub").Add<Hub>();

    public void Dispose() => play.Dispose();

    [Fact]
    public void OneQueuedMessageIsSentPerFrameByPriority()
    {
        Add(Page.Shop, 0);
        Add(Page.LevelUp, 10);
        Add(Page.Quests, 5);
        Add(Page.Career, 10);
        Assert.Empty(hub.Pages);

        for (var i = 0; i < 4; i++)
        {
            queue.SendFromQueue();
            queue.SendFromQueue();
            Play.Frames(2);
            Assert.Equal(i + 1, hub.Pages.Count);
        }
        Assert.Equal([Page.LevelUp, Page.Career, Page.Quests, Page.Shop], hub.Pages);
    }

    [Fact]
    public void AMessageRemovedFromTheQueueIsNotSent()
    {
        Add(Page.Quests, 0);
        queue.AddToQueue(StaticType.UI, Message.RequestPage, true, 9, Page.RateUs);
        queue.RemoveFromQueue(Page.RateUs);
        Play.Frames(1);
        Assert.Empty(hub.Pages);

        queue.SendFromQueue();
        Play.Frames(1);
        Assert.Equal([Page.Quests], hub.Pages);
    }

    [Fact]
    public void AFailingReceiverDoesNotBlockTheQueue()
    {
        queue.AddToQueue(StaticType.UI, Message.RequestPage, true, Page.None);
        Play.Frames(1);
        Assert.Single(play.Errors);

        queue.AddToQueue(StaticType.UI, Message.RequestPage, true, Page.DailyBonus);
        Play.Frames(1);
        Assert.Equal([Page.DailyBonus], hub.Pages);
    }

    [Fact]
    public void AQueuedWindowWaitsUntilAdsAndOtherWindowsAreClosed()
    {
        hub.Object.Destroy();
        Play.Frames(1);
        var screen = new SceneObject("UI").Add<UIMain>(hub => hub.mode = UIInstantiateMode.None);
        screen.Reaction(Message.RequestPage, [Page.Base]);
        var ad = new SceneObject("Ad").Add<StoreDialog>();
        queue.AddToQueue(StaticType.UI, Message.RequestPage, true, 9, Page.RateUs);
        Play.Frames(5);
        Assert.Equal(Page.Base, screen.CurrentPage);

        screen.Reaction(Message.RequestPage, [Page.RemoveAds]);
        ad.Object.Destroy();
        Play.Frames(5);
        Assert.Equal(Page.RemoveAds, screen.CurrentPage);

        screen.Reaction(Message.RequestPage, [Page.Base]);
        queue.SendFromQueue();
        Play.Frames(5);
        Assert.Equal(Page.RateUs, screen.CurrentPage);
    }

    void Add(Page page, int priority) => queue.AddToQueue(StaticType.UI, Message.RequestPage, false, priority, page);

    sealed class Hub : StaticBehaviour
    {
        internal List<Page> Pages { get; } = [];
        public override StaticType StaticType => StaticType.UI;

        public override void Reaction(Message message, object?[] parameters)
        {
            if (parameters.Get<Page>(0) == Page.None) throw new InvalidOperationException("no page");
            Pages.Add(parameters.Get<Page>(0));
        }
    }
}
