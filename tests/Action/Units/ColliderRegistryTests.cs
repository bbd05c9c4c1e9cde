namespace Action.Tests;

public sealed class ColliderRegistryTests : EmptyScene
{
    [Fact]
    public void AColliderKeepsItsFirstOwnerUntilRemoved()
    {
        var registry = Add<CollidersContainer>();
        var head = Add<Collider>();
        var body = Add<Collider>();
        var first = new Owner();
        var second = new Owner();
        Assert.Null(registry.GetCollider(head));
        registry.AddCollidable(head, first);
        registry.AddCollidable([head, body], second);
        Assert.Equal((first, second), (registry.GetCollider(head), registry.GetCollider(body)));

        registry.RemoveCollidable([head, Add<Collider>()]);
        Assert.Equal((null, second), (registry.GetCollider(head), registry.GetCollider(body)));
    }

    [Fact]
    public void AGiftIsFoundByItsCurrentColliderUntilDestroyed()
    {
        var registry = Add<ColliderInfoContainer>();
        var plain = Add<Collider>();
        var own = Add<Collider>();
        var reach = Add<Collider>();
        plain.Object.Add<ColliderInfo>();
        var gift = own.Object.Add<ColliderInfo>(info => info.IsGift = true);
        Play.Frames(1);
        Assert.Equal((null, gift), (registry.GetInfo(plain), registry.GetInfo(own)));

        gift.Collider = reach;
        Assert.Equal((null, gift), (registry.GetInfo(own), registry.GetInfo(reach)));

        var model = gift.Model;
        gift.Object.Destroy();
        Play.Frames(1);
        Assert.Null(registry.GetInfo(reach));
        Assert.False(model.IsAlive());
    }

    [Fact]
    public void AColliderInfoWithoutItsRegistryCausesNoError()
    {
        Add<CollidersContainer>();
        var info = Create("Prefabs/Units/unit").Get<ColliderInfo>()!;
        info.IsBonus = true;
        Play.Frames(2);
        Assert.Same(info.Get<TopDownPController>(), info.PController);
        Assert.Empty(play.Errors);
    }

    sealed class Owner : ICollider
    {
        public string Name => "";
        public ITeam? TeamController => null;

        public void Process(int performerId, Collider? collider, Settings parameters, Vector3 point, int team) { }
    }
}
