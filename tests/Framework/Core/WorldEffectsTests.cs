using Vrex;

namespace Framework.Tests.Core;

public sealed class WorldEffectsTests : IDisposable
{
    const int Blast = 0, Upright = 1;

    const string Service = """
        { "Canvas": {}, "Effects": {
            "effects": [{ "id": 0, "resource": "blast" }, { "id": 1, "resource": "blast", "rotateEffect": false }, { "id": 2, "resource": "chips" }],
            "materialBinders": [
              { "hit": "Bullet", "id": 0 }, { "hit": "Melee", "id": 0 },
              { "material": { "name": "wood" }, "hit": "Bullet", "id": 0 }, { "material": { "name": "wood" }, "hit": "Bullet", "id": 2 },
              { "material": { "name": "wood" }, "hit": "Explosion", "id": 0 }] } }
        """;

    static readonly Quaternion turned = EulerAngles.ToRotation(new(0, 90, 0));

    readonly Play play = new(
        ("service.json", Service), ("empty.json", "{}"),
        ("dot.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"/>"""),
        ("sparks.json", """{ "pictures": ["dot"], "burst": 3, "duration": 0, "life": 0.2 }"""),
        ("effects/chips.json", """{ "ParticleEmitter": { "recipe": "sparks" } }"""),
        ("effects/blast.json", """{ "rect": { "scale": 2, "rotation": [0, 0, 30] }, "ParticleEmitter": { "recipe": "sparks" }, "PutIntoPullByTimer": { "id": 0, "timer": 0.3 } }"""));

    readonly Effects effects;

    public WorldEffectsTests()
    {
        Display.Size = new(540, 960);
        effects = Resources.Load<Template>("service")!.Create().Get<Effects>()!;
    }

    public void Dispose() => play.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void RepeatedEffectsReuseOneObjectAndRestoreItsSize(bool attached)
    {
        var gun = new SceneObject("gun") { Transform = { Position = new(3, 1, 4), Rotation = turned } }.Transform;
        for (var shot = 0; shot < 200; shot++)
        {
            effects.Play(Blast, gun, attached);
            var shown = Assert.Single(Scene.FindComponents<ParticleEmitter>(evenInactive: true));
            Assert.Equal((true, attached, gun.Position, new Vector3(2)), (shown.IsPlaying, shown.Transform.Parent == gun, shown.Transform.Position, shown.Transform.WorldScale));
            shown.Transform.LocalScale = new(4);
            Play.Wait(0.4);
        }
        Assert.Empty(play.Errors);
    }

    [Theory]
    [InlineData(HitType.Bullet, "wood", "chips")]
    [InlineData(HitType.Bullet, "glass", "blast")]
    [InlineData(HitType.Melee, null, "blast")]
    [InlineData(HitType.Melee, "wood", null)]
    [InlineData(HitType.None, null, null)]
    public void AHitShowsTheEffectOfItsPhysicsMaterialFacingAwayFromTheSurface(HitType hit, string? substance, string? effect)
    {
        var normal = Vector3.Normalize(new(-1, 2, -2));
        effects.Reaction(Message.Hit, [hit, substance == null ? null : new PhysicsMaterial { Name = substance }, Vector3.One, normal]);
        var shown = Scene.FindComponent<ParticleEmitter>();
        Assert.Equal(effect, shown?.Object.Name);
        if (shown != null)
        {
            Assert.Equal(Vector3.One, shown.Transform.Position);
            Assert.Equal(normal, shown.Transform.Forward, (expected, found) => Vector3.Distance(expected, found) < 0.001f);
        }
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void AnEffectWithoutAParentKeepsItsSizeAndIsDestroyedWithItsScene()
    {
        var (blast, upright) = (effects.Play(Blast, new(5, 6, 7), turned)!, effects.Play(Upright, Vector3.Zero, turned)!);
        Display.Size *= 3;
        Play.Frames(2);
        Assert.Equal((new Vector3(5, 6, 7), new Vector3(2), turned), (blast.Position, blast.WorldScale, blast.Rotation));
        Assert.Equal(30, upright.WorldAngles.Z, 0.01f);

        Play.Open("empty");
        Assert.False(blast.IsAlive());
        Assert.True(effects.Play(Blast, Vector3.Zero, turned)!.Object.ActiveInScene);
    }
}
