namespace Shooter.Tests;

/// <summary>Checks the layout of the battle maps. They are edited by hand, and one moved block can enclose a spawn point or cover a bonus.</summary>
public sealed class GroundTests : IDisposable
{
    readonly ShooterGame game = new();

    public static TheoryData<string, string[]> Grounds => new()
    {
        { "sandpit", ["Sandpit/bonuses", "Sandpit/scattered_weapons"] },
        { "playroom", ["Playroom/bonuses", "Playroom/weapons"] },
        { "pool", ["Pool/bonuses"] },
    };

    public void Dispose() => game.Dispose();

    [Theory, MemberData(nameof(Grounds))]
    public void AllSpawnPointsAndPickUpsCanBeReached(string name, string[] finds)
    {
        var starts = Create(name).GetAllBelow<Spawn>().ToList();
        var bonuses = finds.SelectMany(part => Create(part).GetAllBelow<PickUpBonus>()).Select(bonus => bonus.Transform).ToList();
        var goals = bonuses.Concat(Scene.Find("_WeaponPoints")?.Transform.Children ?? []).Select(place => place.Position with { Y = 0 }).ToList();
        var player = Scene.Find("_StartPoints")!.Transform.Children[0].Children[0].Position;
        Play.Frames(2);

        Assert.All([0, 1], team => Assert.InRange(starts.Count(start => start.Team == team), 3, int.MaxValue));
        Assert.Equal(["ammunition", "health", "speed"], bonuses.Select(bonus => bonus.Object.Name).Distinct().Order());
        Assert.All(goals.Concat(starts.Select(start => start.Position)), goal => Assert.True(Reaches(player, goal), $"{goal} cannot be reached"));
    }

    [Theory, InlineData("sandpit"), InlineData("playroom"), InlineData("pool")]
    public void TheWallAroundAMapHasNoGap(string name)
    {
        Create(name);
        Play.Frames(2);

        for (var degrees = 0; degrees < 360; degrees++)
        {
            var (x, z) = MathF.SinCos(float.DegreesToRadians(degrees));
            var outside = new Vector3(x * 70, 1.5f, z * 70);
            Assert.True(PhysicsWorld.RaycastBetween(outside, new(0, 1.5f, 0), out var first, LayerMask.Of("Wall")));
            Assert.True(first.Collider.Object.Name.Contains("rim", StringComparison.OrdinalIgnoreCase), $"gap at {degrees} degrees, up to {first.Collider.Object.Name}");
        }
    }

    [Fact]
    public void NoSpawnPointOfThePlayroomFacesAWall()
    {
        var starts = Create("playroom").GetAllBelow<Spawn>().ToList();
        Play.Frames(2);

        Assert.All(starts, start =>
        {
            var eyes = start.Position + Vector3.UnitY * 1.5f;
            Assert.False(PhysicsWorld.RaycastBetween(eyes, eyes + start.Transform.Forward * 8, out _, LayerMask.Of("Wall")), $"{start.Position} faces a wall");
        });
    }

    static SceneObject Create(string part) => Resources.Load<Template>($"Grounds/{part}")!.Create();

    static bool Reaches(Vector3 start, Vector3 goal)
    {
        var corners = new Vector3[64];
        var count = NavigationArea.Current!.FindPath(start, goal, corners);
        return count > 0 && Vector3.Distance(corners[count - 1], goal) < 0.5f;
    }
}
