using System.Numerics;

namespace Shooter.Tests;

/// <summary>A ground is edited by hand, and one moved block can shut a start in or bury a bonus.</summary>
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
    public void EveryStartAndEverythingToPickUpCanBeReached(string name, string[] finds)
    {
        var starts = Lay(name).GetAllBelow<Spawn>().ToList();
        var goals = finds.SelectMany(part => PlacesToPickUp(Lay(part))).ToList();
        Play.Frames(2);

        Assert.All([0, 1], team => Assert.True(starts.Count(start => start.Team == team) >= 3, $"too few starts for team {team}"));
        Assert.NotEmpty(goals);
        Assert.All(goals.Concat(starts.Select(start => start.Position)), goal => Assert.True(Reaches(Scene.Find("_StartPoints")!.Transform.Children[0].Children[0].Position, goal), $"{goal} is shut in"));
    }

    [Theory, InlineData("sandpit"), InlineData("playroom"), InlineData("pool")]
    public void TheRimHasNoGap(string name)
    {
        Lay(name);
        Play.Frames(2);

        for (var degrees = 0; degrees < 360; degrees++)
        {
            var (x, z) = MathF.SinCos(float.DegreesToRadians(degrees));
            var outside = new Vector3(x * 70, 1.5f, z * 70);
            var rim = Space.Ray(new Ray(outside, new(-x, 0, -z)), 70, LayerSet.Of("Wall"));
            Assert.True(rim?.Collider.Object.Name.Contains("rim", StringComparison.OrdinalIgnoreCase), $"open at {degrees} degrees");
        }
    }

    static SceneObject Lay(string part) => Resources.Load<Template>($"Grounds/{part}")!.Create();

    static IEnumerable<Vector3> PlacesToPickUp(SceneObject part) =>
        from place in part.GetAllBelow<Transform>()
        where place.Object.Get<PickUpBonus>() != null || place.Parent?.Object.Name == "_WeaponPoints"
        select place.Position with { Y = 0 };

    static bool Reaches(Vector3 start, Vector3 goal)
    {
        var corners = new Vector3[64];
        var count = WalkGround.Current!.FindWay(start, goal, corners);
        return count > 0 && Vector3.Distance(corners[count - 1], goal) < 0.5f;
    }
}
