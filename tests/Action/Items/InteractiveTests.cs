namespace Action.Tests;

/// <summary>Tests the objects that the player can use from nearby, and those that he aims at.</summary>
public sealed class InteractiveTests : EmptyScene
{
    readonly InteractiveContainer container;
    readonly Hub hub;
    readonly PController player;

    public InteractiveTests()
    {
        container = Add<InteractiveContainer>();
        hub = Add<Hub>();
        player = Add<PController>();
        container.AddSubscriber(heard);
        Play.Frames(2);
        // In a battle, the game manager is created long after the container.
        Add<GameManager>().SetCurrent(player);
    }

    [Fact]
    public void TheNearestUsableObjectIsHighlighted()
    {
        var (left, right) = (Thing(-4), Thing(4));
        Assert.Equal((left, true, false), (container.Current, IsLit(left), IsLit(right)));
        WalkTo(0.1f);
        Assert.Equal((right, false, true), (container.Current, IsLit(left), IsLit(right)));

        container.LockCurrent(true);
        WalkTo(8.1f);
        Assert.Equal(right, container.Current);
        container.LockCurrent(false);
        Play.Frames(1);
        Assert.Equal([[left.Transform], [right.Transform], []], Heard(Message.SetCurrentInteract));
    }

    [Fact]
    public void ADisabledOrDestroyedObjectCannotBeUsed()
    {
        var (near, far) = (Thing(1), Thing(2));
        near.Interactable = true;
        near.Interactable = false;
        Assert.Null(container.Current);
        Play.Frames(1);
        Assert.Equal(far, container.Current);
        far.Object.Destroy();
        Play.Frames(2);
        Assert.Null(container.Current);
    }

    [Fact]
    public void UsingAnObjectAnimatesItOpensItsPageAndWorksOnceIfItIsForOneTime()
    {
        var (chest, lever) = (Thing(1), Thing(2));
        var figure = chest.Object.Add<Animator>();
        chest.Object.Add<InteractiveReactorSetPage>(reactor =>
        {
            reactor.page = Page.Inventory;
            reactor.animator = figure;
            reactor.OneTime = true;
        });
        lever.Object.Add<InteractiveReactor>();
        Play.Frames(1);

        chest.Use(5);
        foreach (var id in new[] { 0, 1, 9 }) container.Reaction(Message.UsedReactor, [id, 6]);
        Play.Frames(1);
        Assert.Equal([[0, 5], [1, 6]], Heard(Message.UsedReactor));
        Assert.Equal((1, lever), (figure.ValueOf("State"), container.Current));
        Assert.Equal([Page.Inventory], Assert.Single(hub.Heard, one => one.Message == Message.RequestPage).Parameters);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheObjectInTheMiddleOfTheWindowIsHighlightedIfItsLayerIsInTheMask(bool masked)
    {
        var eye = Add<Camera>();
        Add<RaycastHighlighter>(highlighter => highlighter.mask = masked ? LayerMask.All : LayerMask.None).AddSubscriber(heard);
        var target = Thing(0).Get<Highlight>()!;
        new SceneObject("Part", target.Transform).Add<Collider>(part => part.Centre = new(0, 0, 10));
        Play.Frames(3);
        eye.Transform.WorldAngles = new(0, 90, 0);
        Play.Frames(3);
        Assert.Equal(masked ? [[target], []] : [], Heard(Message.Highlighted));
    }

    [Fact]
    public void ADroppedItemUnderThePointerIsReportedOnlyOnRequest()
    {
        Add<Camera>();
        var item = Add<PickUpWeapon>(at: new(0, 0, 5)).Object.Add<Collider>(ball => ball.Trigger = true);
        Add<InteractiveItemDetector>().AddSubscriber(heard);
        Play.MoveTo(Display.Size / 2);
        Play.Frames(2);
        Assert.Empty(Heard(Message.ShowDropedItem));
        hub.Event(Message.ViewInteractiveUse, true);
        Play.Frames(2);
        Assert.Equal([item.Transform], Heard(Message.ShowDropedItem).First());
    }

    static bool IsLit(InteractiveBehavior thing) => thing.Get<IHighlightable>()!.IsOn;

    static InteractiveBehavior Thing(float x)
    {
        var thing = Add<Highlight>(highlight => highlight.ring = Resources.Load<Template>("arena/mark"), new(x, 0, 0)).Object.Add<InteractiveBehavior>();
        Play.Frames(2);
        return thing;
    }

    void WalkTo(float x)
    {
        player.Transform.Position = new(x, 0, 0);
        Play.Frames(1);
    }
}
