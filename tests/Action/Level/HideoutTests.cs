namespace Action.Tests;

public sealed class HideoutTests : EmptyScene
{
    readonly Transform level;

    public HideoutTests() => level = new SceneObject("Level").Transform;

    [Theory]
    [InlineData(-1, 5)]
    [InlineData(0, 5)]
    [InlineData(2, 3)]
    public void MarkersWithAGroupNumberAboveZeroShareALimitOfHideouts(int group, int placed)
    {
        Offer(MapTheme.Common);
        for (var x = 0; x < 5; x++) Spawn(group, x: x);
        Assert.Equal(Enumerable.Range(0, placed).Select(x => (float)x), Placed().Select(hideout => hideout.Transform.Position.X));
    }

    [Theory]
    [InlineData(MapTheme.Common, 2)]
    [InlineData(MapTheme.Building, 2)]
    [InlineData(MapTheme.Military, 0)]
    public void AHideoutMustMatchMapAndSizeAndAFailedAttemptCountsTowardsTheLimit(MapTheme theme, int placed)
    {
        Offer(theme);
        Spawn(1, HideoutSize.Big);
        for (var i = 0; i < 4; i++) Spawn(1);
        Assert.Equal(placed, Placed().Count);
    }

    [Fact]
    public void MarkersPlaceHideoutsByChanceAndTheServiceEndsWithItsScene()
    {
        GameRandom.Seed(3);
        Offer(MapTheme.Common);
        var marker = new SceneObject("Marker", level).Add<HideoutSpawner>();
        for (var i = 0; i < 200; i++) marker.Reaction(Message.Spawn, []);
        Assert.InRange(Placed().Count, 40, 80);
        Play.Open("arena/wall");
        Assert.Null(ActionServices.Hideouts);
    }

    static void Offer(MapTheme theme) => Add<Hideouts>(service =>
    {
        service.path = "arena/";
        service.themes = [MapTheme.Building];
        service.hideouts = [new() { ID = 4, resource = "wall", theme = theme }];
    });

    List<SceneObject> Placed() => [.. level.Children.Select(child => child.Object).Where(child => child.Name == "wall")];

    void Spawn(int group, HideoutSize size = HideoutSize.Small, float x = 0)
    {
        var marker = new SceneObject("Marker", level).Add<HideoutSpawner>(spawner =>
        {
            spawner.Group = group;
            spawner.sizes = [size];
            spawner.probability = 1;
        });
        marker.Transform.Position = new(x, 0, 0);
        marker.Reaction(Message.Spawn, []);
    }
}
