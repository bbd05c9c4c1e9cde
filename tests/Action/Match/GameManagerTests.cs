namespace Action.Tests;

public sealed class GameManagerTests : IDisposable
{
    readonly Play play = new();
    readonly GameManager manager = new SceneObject("Manager").Add<GameManager>();

    public void Dispose() => play.Dispose();

    /// <summary>The player stands at the origin and looks along the z axis. Each pair of <c>places</c> is the x and z of another unit.</summary>
    [Theory]
    [InlineData(new float[0], null, null)]
    [InlineData(new float[] { 0, 5, 5, 0 }, "0", "0")]
    [InlineData(new float[] { 0, 61, 29, 51 }, "1", "1")]
    [InlineData(new float[] { 0, -2, 3, 59 }, "0", "1")]
    [InlineData(new float[] { 0, 70, 0, 80 }, "0", null)]
    public void TheNearestUnitAndTheOneStraightAheadAreFound(float[] places, string? nearest, string? ahead)
    {
        var player = Place("player", Vector3.Zero);
        for (var i = 0; i < places.Length; i += 2) Place($"{i / 2}", new(places[i], 0, places[i + 1]));
        Assert.Equal((nearest, ahead), (manager.GetNearTech(player)?.Name, manager.GetAngleTech(player)?.Name));
    }

    [Fact]
    public void SettingThePlayersUnitIsAnnounced()
    {
        var heard = new Receiver();
        manager.AddSubscriber(heard);
        var unit = Place("tank", Vector3.One);
        manager.SetCurrent(unit);
        Assert.Same(unit.Transform, manager.CurrentTransform);
        Assert.Equal([unit, unit.Transform], Assert.Single(heard.Heard).Parameters);
    }

    PController Place(string name, Vector3 position)
    {
        var unit = new SceneObject(name).Add<PController>();
        unit.Transform.Position = position;
        manager.AddController(unit);
        return unit;
    }
}
