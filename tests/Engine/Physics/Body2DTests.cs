using System.Runtime.CompilerServices;

namespace Engine.Tests;

public sealed class Body2DTests : IDisposable
{
    const string LayerTable = """{ "names": ["Default", "Ghost", "Mill"], "collisions": { "Default": ["Default", "Mill"] } }""";

    readonly Play play = new(("layers.json", LayerTable));

    public void Dispose() => play.Dispose();

    [Theory]
    [InlineData(0)]
    [InlineData(5000)]
    public void AContactIsReportedWhenItBeginsStaysAndEndsEvenWhileTheBodySleeps(float x)
    {
        var floor = Fixed("floor", new(x, -1), new(10, 2)).Object.Add<Witness>();
        var box = Box("box", new(x + 0.37f, 3));
        var told = box.Object.Add<Witness>();
        Play.Wait(3);

        Assert.True(box.IsAsleep);
        Assert.Equal(0.5f, box.Transform.Position.Y, 0.006f);
        Assert.Equal(["contact box floor", "stays box floor"], told.Told.Distinct());
        Assert.All(told.Contacts, contact => Assert.Equal((Vector3.UnitY, 2), (contact.Normal, contact.Points)));
        Assert.All(floor.Contacts, contact => Assert.Equal(-Vector3.UnitY, contact.Normal));
        Assert.Equal(7, told.Contacts[0].Velocity.Y, 0.3f);
        Assert.True(box.Touches(LayerMask.Of("Default")));
        Assert.False(box.Touches(LayerMask.Of("Mill")));

        told.Told.Clear();
        Play.StepBodies(10);
        Assert.Equal(Enumerable.Repeat("stays box floor", 10), told.Told);

        floor.Object.Destroy();
        Play.Wait(0.5);
        Assert.Equal("ended box floor", told.Told[^1]);
        Assert.InRange(box.Transform.Position.Y, float.MinValue, -0.3f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5000)]
    public void ABodyIsNotStoppedByTheSeamsBetweenTiles(float x)
    {
        for (var i = 0; i < 40; i++) Fixed("tile", new(x + i * 1.5f, -0.5f), new(1.5f, 1));
        for (var i = 0; i < 20; i++) Fixed("wall", new(x - 20, -i), Vector2.One);
        for (var speed = 1f; speed <= 30; speed += 1.45f)
        {
            var (runner, slider) = (Box("runner", new(x, 0.6f), friction: 0), Box("slider", new(x - 21, 0), friction: 0));
            var ran = runner.Object.Add<Witness>();
            var slid = slider.Object.Add<Witness>();
            runner.GravityScale = 3;
            for (var step = 0; step < 80; step++)
            {
                runner.Velocity = runner.Velocity with { X = speed };
                slider.Velocity = slider.Velocity with { X = speed };
                Play.StepBodies(1);
                Assert.Equal(speed, runner.Velocity.X, 0.001f);
            }
            Assert.Equal([Vector3.UnitY], ran.Contacts.Select(contact => contact.Normal).Distinct());
            Assert.Equal([-Vector3.UnitX], slid.Contacts.Select(contact => contact.Normal).Distinct());
            Assert.InRange(slider.Transform.Position.Y, float.MinValue, -12);
            runner.Object.Active = slider.Object.Active = false;
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5000)]
    public void AFastBodyNeverEndsInsideTheCornerOfALedge(float x)
    {
        for (var i = 0; i < 8; i++) Fixed("tile", new(x + 0.75f + i * 1.5f, -1), new(1.5f, 2));
        var deepest = 0f;
        for (var run = 0; run < 3000; run++)
        {
            var box = Box("box", new(x - 1.5f - GameRandom.Generator.NextSingle(), GameRandom.Generator.NextSingle() * 2), friction: 0);
            box.IsInterpolated = false;
            box.Velocity = new(30, -GameRandom.Generator.NextSingle() * 25);
            for (var step = 0; step < 12; step++)
            {
                Play.StepBodies(1);
                var place = box.Transform.Position;
                deepest = Math.Max(deepest, Math.Min(place.X + 0.5f - x, Math.Min(0.5f - place.Y, place.Y + 2.5f)));
            }
            if (box.Transform.Position.X > x) Assert.Equal(30, box.Velocity.X, 0.01f);
            box.Object.Active = false;
        }
        Assert.InRange(deepest, 0, 0.06f);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(5000, false)]
    [InlineData(5000, true)]
    public void AFastBodyIsStoppedByAThinWall(float x, bool wallIsFree)
    {
        for (var speed = 20; speed < 100; speed += 7)
        {
            var wall = Fixed("wall", new(x + 10, speed * 10), new(0.1f, 6));
            if (wallIsFree) wall.Object.Add<Body2D>(body =>
            {
                body.Mass = 1000;
                body.GravityScale = 0;
                body.IsFixedInX = true;
                body.HasFixedRotation = true;
            });
            var shot = Box("shot", new(x, speed * 10), size: 0.3f);
            shot.GravityScale = 0;
            shot.Velocity = new(speed, 0);
            shot.HasContinuousCollision = wallIsFree;
            Play.StepBodies(40);
            Assert.Equal(x + 9.8f, shot.Transform.Position.X, 0.05f);
        }
    }

    [Theory]
    [InlineData(30, 0)]
    [InlineData(60, 0)]
    [InlineData(144, 0)]
    [InlineData(144, 5000)]
    public void AJumpIsEquallyHighAndSmoothAtAnyFrameRateAndPosition(int rate, float x)
    {
        Fixed("floor", new(x, -1), new(200, 2));
        var box = Box("box", new(x, 0.5f), friction: 0);
        box.GravityScale = 3.1f;
        box.Velocity = new(6, 13);
        var highest = 0f;
        box.Object.Add<Witness>().EachStep = () => highest = Math.Max(highest, box.Transform.Position.Y);
        Play.Wait(0.1);
        for (var frame = 0; frame < 2 * rate; frame++)
        {
            var before = box.Transform.Position.X;
            Game.Frame(1f / rate);
            Assert.Equal(6f / rate, box.Transform.Position.X - before, 0.002f);
        }
        // The sum of 21 steps, each slower by 3.1 times gravity.
        Assert.Equal(0.5f + 2.65f, highest, 0.01f);
    }

    [Fact]
    public void AnObjectMovedByTheGameTakesItsColliderAlongAndKeepsItsDepth()
    {
        var stage = new SceneObject("stage");
        var floor = Fixed("floor", new(0, -1), new(4, 2), stage.Transform);
        var box = Box("box", new(0, 0.5f));
        box.Transform.Position += new Vector3(0, 0, -3);
        Play.Wait(2);
        stage.Transform.Position = new(100, 0, 0);
        Play.Wait(1);
        Assert.InRange(box.Transform.Position.Y, float.MinValue, -3);

        box.Transform.Position = new(100, 0.5f, -3);
        box.Velocity = Vector2.Zero;
        for (var frame = 0; frame < 30; frame++)
        {
            Game.Frame(1f / 144);
            PhysicsScene.Near(new(100, 0.5f, -3), box.Transform.Position, 0.01f);
        }
        Assert.Null(floor.Body);
    }

    [Fact]
    public void AChildColliderReportsContactsToItselfAndItsBodyAndFollowsItsScale()
    {
        Fixed("floor", new(0, -1), new(10, 2));
        Fixed("mill", new(-2, 1), Vector2.One).Trigger = true;
        var figure = new SceneObject("figure") { Transform = { Position = new(0, 1, 0) } }.Add<Body2D>(body => body.HasFixedRotation = true);
        var skin = Fixed("skin", Vector2.Zero, new(1, 2), figure.Transform);
        var sword = Fixed("sword", new(2, 0), new(1, 0.2f), figure.Transform);
        sword.Trigger = true;
        var all = figure.Object.Add<Witness>();
        var own = sword.Object.Add<Witness>();
        Play.Wait(2);
        Assert.Equal("contact skin floor", all.Told[0]);

        foreach (var height in new[] { 0.5f, 1 })
        {
            skin.Transform.LocalScale = new(1, height, 1);
            Play.Wait(2);
            Assert.Equal(height, figure.Transform.Position.Y, 0.01f);
        }

        figure.Transform.LocalScale = new(-1, 1, 1);
        Play.Wait(1);
        sword.Transform.SetParent(null);
        Play.Wait(0.1);
        Assert.Equal(["entered sword mill", "left sword mill"], own.Told);
        Assert.Contains("entered sword mill", all.Told);
        Assert.Equal(1, figure.Transform.Position.Y, 0.01f);
    }

    [Fact]
    public void ChangingTheLayerOrDisablingAColliderAffectsSleepingBodiesToo()
    {
        Fixed("floor", new(0, -1), new(100, 2));
        Action<Body2D>[] changes =
        [
            body => body.Object.Layer = Layers.Named("Ghost"),
            body => body.Get<Collider2D>()!.Trigger = true,
            body => body.Get<Collider2D>()!.Enabled = false,
        ];
        var boxes = changes.Select((_, i) => Box("box", new(3 * i, 0.5f))).ToArray();
        var (stopped, onTop) = (Box("stopped", new(-5, 0.5f)), Box("on top", new(-5, 1.5f)));
        var asleep = Box("asleep", new(-10, 5));
        asleep.Sleep();
        Play.Wait(2);
        foreach (var (box, change) in boxes.Zip(changes)) change(box);
        stopped.Enabled = false;
        stopped.Velocity = new(5, 0);
        Play.Wait(1.5);

        Assert.All(boxes, box => Assert.InRange(box.Transform.Position.Y, float.MinValue, -5));
        Assert.Equal((-5, 0.5f, 5), (Rounded(stopped.Transform.Position.X), Rounded(onTop.Transform.Position.Y), asleep.Transform.Position.Y));
        asleep.Wake();
        Play.Wait(2);
        Assert.Equal(0.5f, Rounded(asleep.Transform.Position.Y));
    }

    [Fact]
    public void KinematicBodiesCarryOthersTurnTheirTriggersAndFollowTheirParent()
    {
        var lift = Box("lift", new(0, -2), size: 4);
        lift.Kind = BodyKind2D.Kinematic;
        lift.Velocity = new(0, 1);
        var boss = Box("boss", new(0, 0.5f));
        var crown = new SceneObject("crown", boss.Transform) { Transform = { LocalPosition = new(0, 2, 0) } }.Add<Body2D>(body => body.Kind = BodyKind2D.Kinematic);
        var mill = new SceneObject("mill") { Transform = { Position = new(20, 0, 0) } }.Add<Body2D>(body => (body.Kind, body.AngularVelocity) = (BodyKind2D.Kinematic, 90));
        Fixed("sail", new(2, 0), new(2, 0.2f), mill.Transform).Trigger = true;
        var bird = Fixed("bird", new(20, 2.5f), Vector2.One).Object.Add<Witness>();
        Play.Wait(2);

        Assert.Equal(2.5f, boss.Transform.Position.Y, 0.05f);
        Assert.Equal(new Vector3(0, 2, 0), crown.Transform.LocalPosition);
        Assert.Equal(180, mill.Transform.WorldAngles.Z, 3f);
        Assert.Equal(["entered bird sail", "left bird sail"], bird.Told);

        crown.Transform.SetParent(null);
        crown.Kind = BodyKind2D.Dynamic;
        crown.Mass = 2;
        crown.GravityScale = 0;
        crown.ApplyImpulse(new(8, 0));
        Play.Wait(1);
        PhysicsScene.Near(new(4, 4.5f, 0), crown.Transform.Position, 0.15f);
    }

    [Fact]
    public void ABodyFixedInXFallsAndTurnsButIsNotPushedAside()
    {
        var brick = Box("brick", new(5000, 0));
        brick.IsFixedInX = true;
        brick.HasFixedRotation = false;
        brick.AngularVelocity = 20;
        brick.GravityScale = 0.02f;
        var runner = Box("runner", new(4997, 0));
        runner.GravityScale = 0;
        runner.Velocity = new(10, 0);
        Play.Wait(0.2);
        Assert.Equal(4, brick.Transform.WorldAngles.Z, 1f);
        Play.Wait(0.5);
        Assert.Equal(5000, brick.Transform.Position.X, 0.01f);
        Assert.InRange(runner.Transform.Position.X, 4997, 4999.9f);

        brick.Transform.Position = new(7, 0, 0);
        brick.GravityScale = 1;
        brick.Velocity = new(3, 0);
        Play.Wait(1);
        Assert.Equal((7, -5), (Rounded(brick.Transform.Position.X), MathF.Round(brick.Transform.Position.Y)));
    }

    [Fact]
    public void AValueThatIsNotFiniteIsRefusedWithOneErrorAndDisturbsNoOtherBody()
    {
        Fixed("floor", new(0, -1), new(100, 2));
        Action<Body2D>[] faults =
        [
            body => body.Velocity = new(float.NaN, 0),
            body => body.ApplyImpulse(new(0, float.PositiveInfinity)),
            body => body.AngularVelocity = float.NaN,
            body => body.Get<Collider2D>()!.Surface = new() { Bounce = float.NaN },
            body => body.Mass = float.NaN,
            body => body.GravityScale = float.PositiveInfinity,
            body => body.Transform.Position = new(float.NaN, 0, 0),
            body => body.Transform.LocalAngles = new(0, 0, float.NaN),
            body => Fixed("part", Vector2.Zero, new(float.NaN), body.Transform),
        ];
        foreach (var (index, fault) in faults.Index())
        {
            var (below, above) = (Box("below", new(3 * index, 0.5f)), Box("above", new(3 * index, 1.5f)));
            Play.Wait(0.1);
            fault(below);
            Play.Wait(0.5);
            Assert.Equal(index + 1, play.Errors.Count());
            Assert.Equal((0.5f, 1.5f), (Rounded(below.Transform.Position.Y), Rounded(above.Transform.Position.Y)));
        }
    }

    [Fact]
    public void FiftyEqualScenesGiveTheSameResultAndLeakNoMemory()
    {
        var (first, oldSolver) = RunPile();
        var memory = GC.GetTotalMemory(forceFullCollection: true);
        for (var i = 0; i < 50; i++) Assert.Equal(first, RunPile().Result);
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - memory, long.MinValue, 200_000);
        Assert.False(oldSolver.IsAlive);
        Assert.Empty(play.Errors);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static (string Result, WeakReference Solver) RunPile()
    {
        var told = Fixed("floor", new(0, -1), new(30, 2)).Object.Add<Witness>();
        var pile = Enumerable.Range(0, 20).Select(i => Box($"{i}", new(i % 3 * 0.7f, 1 + i * 1.1f))).ToArray();
        foreach (var (index, body) in pile.Index())
        {
            body.HasFixedRotation = false;
            body.IsInterpolated = false;
            body.Get<Collider2D>()!.Form = (ColliderForm2D)(index % 2);
        }
        Play.StepBodies(120);
        var run = (string.Join(' ', pile.Select(body => body.Transform.ToWorld)) + string.Join(' ', told.Told), new WeakReference(PhysicsSolver2D.Current.World));
        Assert.All(pile, body => Assert.InRange(body.Transform.Position.Y, 0.4f, 20));
        foreach (var top in Scene.Roots) top.Destroy();
        Play.StepBodies(1);
        return run;
    }

    static float Rounded(float value) => MathF.Round(value, 1);

    static Collider2D Fixed(string name, Vector2 place, Vector2 size, Transform? parent = null) =>
        new SceneObject(name, parent) { Transform = { LocalPosition = new(place, 0) } }.Add<Collider2D>(collider => collider.Size = size);

    static Body2D Box(string name, Vector2 place, float size = 1, float friction = 0.4f)
    {
        var collider = Fixed(name, place, new(size));
        collider.Surface = new() { Friction = friction };
        return collider.Object.Add<Body2D>(body => body.HasFixedRotation = true);
    }

    sealed class Witness : Component, IContactListener, ITriggerListener
    {
        public List<string> Told { get; } = [];
        public List<Contact> Contacts { get; } = [];
        public Action? EachStep { get; set; }

        public void OnContact(in Contact contact) => Note("contact", contact);
        public void OnContactStays(in Contact contact) => Note("stays", contact);
        public void OnContactEnded(in Contact contact) => Note("ended", contact.Mine, contact.Other);
        public void OnEntered(AnyCollider mine, AnyCollider other) => Note("entered", mine, other);
        public void OnLeft(AnyCollider mine, AnyCollider other) => Note("left", mine, other);

        protected override void OnPhysics() => EachStep?.Invoke();

        void Note(string what, in Contact contact)
        {
            Contacts.Add(contact);
            Note(what, contact.Mine, contact.Other);
        }

        void Note(string what, AnyCollider mine, AnyCollider other) => Told.Add($"{what} {mine.Object.Name} {other.Object.Name}");
    }
}
