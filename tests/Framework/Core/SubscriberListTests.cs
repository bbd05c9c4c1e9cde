using Vrex;

namespace Framework.Tests.Core;

public class SubscriberListTests
{
    readonly SubscriberList list = new();
    readonly List<string> heard = [];

    [Fact]
    public void SubscribersAddedDuringAMessageReceiveItAndRemovedOnesDoNot()
    {
        var late = new Receiver("late", heard);
        var leaves = new Receiver("leaves", heard);
        Receiver first = null!, returns = null!;
        first = new("first", heard, () =>
        {
            list.Remove(first);
            list.Remove(leaves);
            list.Add(late);
        });
        returns = new("returns", heard, () =>
        {
            list.Remove(returns);
            list.Add(returns);
        });
        foreach (var receiver in new[] { first, returns, leaves, new("last", heard) }) list.Add(receiver);

        list.Send(Message.Timer, []);
        Assert.Equal(["first", "returns", "last", "late"], heard);

        heard.Clear();
        list.Send(Message.Timer, []);
        Assert.Equal(["returns", "last", "late"], heard);
        Assert.Equal(["returns", "last", "late"], list.Active.Select(receiver => receiver.Description));
    }

    [Fact]
    public void AMessageSentByASubscriberIsDeliveredBeforeTheOuterOneContinues()
    {
        var leaves = new Receiver("leaves", heard);
        var isNested = false;
        list.Add(new Receiver("sends", heard, () =>
        {
            if (isNested) return;
            isNested = true;
            list.Remove(leaves);
            list.Send(Message.Timer, []);
        }));
        list.Add(leaves);
        list.Add(new Receiver("last", heard));

        list.Send(Message.Timer, []);

        Assert.Equal(["sends", "sends", "last", "last"], heard);
    }

    [Fact]
    public void AFailingSubscriberDoesNotStopAMessage()
    {
        using var play = new Play();
        list.Add(new Receiver(then: () => throw new InvalidOperationException("broken")));
        list.Add(new Receiver("next", heard));

        list.Send(Message.Timer, []);

        Assert.Equal(["next"], heard);
        Assert.Equal(["broken"], play.Errors);
    }

    [Fact]
    public void ADestroyedComponentReceivesNoMessages()
    {
        using var play = new Play();
        var service = new SceneObject("service").Add<Echo>();
        list.Add(service);
        service.Object.Destroy();
        Play.Frames(1);

        list.Send(Message.Timer, []);

        Assert.Equal(0, service.Count);
        Assert.Empty(list.Active);
    }

    sealed class Echo : StaticBehaviour
    {
        internal int Count { get; private set; }
        public override void Reaction(Message message, object?[] parameters) => Count++;
    }
}
