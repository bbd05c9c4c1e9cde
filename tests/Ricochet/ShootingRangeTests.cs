using Vrex.PILVANE;

namespace Ricochet.Tests;

public sealed class ShootingRangeTests : IDisposable
{
    readonly RicochetGame game = new();

    static IEnumerable<BulletPilvane> Bullets => Scene.FindComponents<BulletPilvane>();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(30), InlineData(144)]
    public void AWeaponMountAddedAfterLoadingSwingsBetweenHorizontalAndVerticalAtItsWeaponsSpeed(int frameRate)
    {
        Play.FrameRate = frameRate;
        var mount = Create("Prefabs/rig", Vector3.Zero).Get<PlayerControllerPilvane>()!.weaponPoint;
        var elevations = new List<float>();
        for (var frame = 0; frame < 3.2 * frameRate; frame++)
        {
            Play.Frames(1);
            elevations.Add(float.RadiansToDegrees(MathF.Atan2(mount.Forward.Y, mount.Forward.X)));
        }

        Assert.Single(mount.Object.GetAllBelow<WeaponControllerPilvane>());
        Assert.Equal(0, elevations.Min(), 0.01);
        Assert.Equal(90, elevations.Max(), 0.01);
        Assert.Equal(60, elevations[frameRate], 2.1);
        Assert.Equal(30, elevations[frameRate * 5 / 2], 4.1);
    }

    [Fact]
    public void AClickFiresOneBulletThatFliesStraightForThreeSeconds()
    {
        game.ListenToSounds();
        Play.Hold(Key.MouseLeft);
        var bullet = Assert.Single(Bullets);
        var start = bullet.Transform.Position;
        var heading = bullet.Transform.Forward;
        var since = Clock.Time;
        Play.Wait(2.5);

        Assert.Same(bullet, Assert.Single(Bullets));
        Assert.Single(game.SoundsPlayed("crate-lands"));
        Assert.Equal("Muzzle", bullet.Transform.Parent!.Object.Name);
        Assert.Equal(0, Vector3.Distance(start + heading * 15 * (float)(Clock.Time - since), bullet.Transform.Position), 0.05);
        Play.Wait(0.6);
        Assert.Empty(Bullets);
        Assert.DoesNotContain(game.Lines, line => line.Level == LogLevel.Error || line.Text.Contains("was not found"));
    }

    [Theory]
    [InlineData("head", HitZone.Head), InlineData("body", HitZone.Body), InlineData("wall", HitZone.None)]
    public void ABulletDetectsHeadAndBodyAndFliesOn(string tag, HitZone zone)
    {
        var target = new SceneObject("Target") { Tag = tag };
        target.Transform.Position = new(0, 0, 5);
        target.Add<Collider>();
        var bullet = Create("Prefabs/bullet", Vector3.Zero).Get<BulletPilvane>()!;
        Play.Wait(1);

        Assert.Equal(zone, bullet.Zone);
        Assert.Equal(15, bullet.Transform.Position.Z, 0.3);
    }

    [Theory]
    [InlineData(7, -6, 6), InlineData(0, -6, 6), InlineData(-7, 6, -6)]
    public void TheRaySwingsToTheVerticalAndBackOnlyWhileTheMouseButtonIsHeld(float x, float level, float upright)
    {
        const double QuarterTurn = Math.PI / 2 / 1.5;
        var ray = Create("Prefabs/beacon", new(x, 1, 0)).Get<WeaponLogicScript>()!.ray;
        Play.Frames(1);
        PointsAt(level, 0);
        Play.Hold(Key.MouseLeft, QuarterTurn);
        Play.Wait(1);
        PointsAt(0, upright);
        Play.Hold(Key.MouseLeft, QuarterTurn);
        PointsAt(level, 0);
        Play.Hold(Key.MouseLeft, QuarterTurn);
        PointsAt(0, upright);

        void PointsAt(float right, float up) => Assert.Equal(0, Vector3.Distance(new(x + right, 1 + up, 0), ray.Points[1]), 0.6);
    }

    [Theory]
    [InlineData(600, 1400), InlineData(2100, 900)]
    public void BothWeaponsAreVisibleInNarrowAndWideWindows(float width, float height)
    {
        Display.Size = new(width, height);
        Play.Frames(2);
        Assert.All(["Rig", "Beacon"], name => Assert.True(Play.IsInView(Play.Find(name))));
    }

    static SceneObject Create(string template, Vector3 position)
    {
        var made = Resources.Load<Template>(template)!.Create();
        made.Transform.Position = position;
        return made;
    }
}
