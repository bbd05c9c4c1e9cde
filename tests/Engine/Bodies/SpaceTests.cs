using static Engine.Tests.Yard;

namespace Engine.Tests;

public sealed class SpaceTests : IDisposable
{
    readonly Play play = Open();

    public void Dispose() => play.Dispose();

    static string? First(Vector3 from, LayerSet? layers = null, bool triggers = false, float length = float.PositiveInfinity) =>
        Space.Ray(new(from, new(0, 0, 3)), length, out var hit, layers, triggers) ? hit.Collider.Object.Name : null;

    static string[] Within(Vector3 centre, float radius, int room = 9, bool triggers = false)
    {
        var found = new Collider[room];
        return [.. found[..Space.Overlap(centre, radius, found, triggers: triggers)].Select(collider => collider.Object.Name)];
    }

    [Theory]
    [InlineData(ColliderForm.Box), InlineData(ColliderForm.Ball), InlineData(ColliderForm.Capsule), InlineData(ColliderForm.Hull)]
    public void A_line_finds_a_new_collider_at_once_with_its_object_s_scale_and_turn(ColliderForm form)
    {
        var collider = Thing(new(0, 0, 14), form).Get<Collider>()!;
        (collider.Centre, collider.Transform.LocalScale, collider.Transform.LocalAngles) = (Vector3.UnitX, new(4), new(0, 90, 0));
        Assert.True(Space.Line(Vector3.Zero, new(0, 0, 9), out var hit));
        Assert.Equal(8, hit.Distance, 0.01f);
        Near(new(0, 0, 8), hit.Point);
        Near(-Vector3.UnitZ, hit.Normal);
        Assert.False(Space.Line(Vector3.Zero, new(0, 0, 7.9f), out _));
    }

    [Fact]
    public void A_trigger_ball_swells_with_its_object_and_is_not_made_anew_for_that()
    {
        var body = Thing(new(0, 0, 10));
        var head = Block(Vector3.Zero, Vector3.One, "Head", body.Transform);
        (body.Falls, head.Form, head.Trigger, head.Transform.LocalPosition) = (false, ColliderForm.Ball, true, Vector3.Zero);
        Steps(2);
        var shapes = Shapes();
        head.Transform.LocalScale = new(6);
        Steps(1);
        Assert.True(Space.Ray(new(new(2, 0, 0), Vector3.UnitZ), 20, out var hit, triggers: true));
        Assert.Equal(10 - MathF.Sqrt(5), hit.Distance, 0.01f);
        Assert.Equal(shapes, Shapes());

        ulong[] Shapes() => [.. body.Rig!.Raw.Shapes.Select(shape => shape.ShapeId)];
    }

    [Fact]
    public void Rays_heed_layers_and_triggers_and_leave_what_they_begin_in()
    {
        Assert.Null(First(Vector3.Zero));
        Block(Vector3.Zero, Vector3.One, "Own");
        Block(new(0, 0, 2), Vector3.One, "Zone").Trigger = true;
        Block(new(0, 0, 4), Vector3.One, "Ghost").Object.Layer = Layers.Named("Ghost");
        Block(new(0, 0, 6), Vector3.One, "Wall");
        Assert.Equal("Ghost", First(Vector3.Zero));
        Assert.Equal("Zone", First(Vector3.Zero, triggers: true));
        Assert.Equal("Wall", First(Vector3.Zero, ~LayerSet.Of("Ghost")));
        Assert.Null(First(Vector3.Zero, length: 3));
    }

    [Fact]
    public void A_ray_says_which_child_it_hit_and_follows_one_that_moves_shrinks_or_changes_bodies()
    {
        var figure = Thing(new(0, 0, 5), kind: BodyKind.Driven, name: "Trunk");
        var head = Block(Vector3.UnitY, Vector3.One, "Head", figure.Transform);
        Assert.Equal(("Trunk", "Head"), (First(Vector3.Zero), First(Vector3.UnitY)));
        Play.Wait(3);

        head.Transform.LocalPosition = new(3, 1, 0);
        Steps(1);
        Assert.Equal((null, "Head", figure), (First(Vector3.UnitY), First(new(3.4f, 1, 0)), head.Body));
        head.Size = new(0.5f);
        Assert.Null(First(new(3.4f, 1, 0)));

        head.Transform.SetParent(null);
        figure.Transform.Position = new(50, 0, 0);
        Steps(1);
        Assert.Equal(("Head", null, "Trunk"), (First(new(3, 1, 0)), head.Body, First(new(50, 0, -5))));
    }

    [Fact]
    public void An_overlap_is_exact_sees_sliding_bodies_and_fills_no_more_than_there_is_room_for()
    {
        Block(new(2, 0, 0), Vector3.One, "Near");
        Block(new(2, 0, 2), Vector3.One, "Corner");
        Person(new(-2, 0, 0));
        Person(new(0, 9, 0), "Above");
        Block(Vector3.Zero, Vector3.One, "Zone").Trigger = true;
        Assert.Equal(["Near", "Person"], Within(Vector3.Zero, 2));
        Assert.Equal(["Near", "Person", "Zone"], Within(Vector3.Zero, 2, triggers: true));
        Assert.Equal(["Near"], Within(Vector3.Zero, 2, room: 1));
        Assert.True(Space.IsFree(Vector3.Zero, 1));
    }

    [Fact]
    public void A_hull_without_a_mesh_is_reported_and_a_flat_one_can_be_thrown()
    {
        Floor();
        Block(Vector3.Zero, Vector3.One, "Bare").Form = ColliderForm.Hull;
        var sheet = Thing(new(0, 2, 0), ColliderForm.Hull);
        sheet.Get<Collider>()!.Mesh = MeshOf([new(-1, 0, -1), new(-1, 0, 1), new(1, 0, 0)], [0, 1, 2]);
        Play.Wait(2);
        Assert.Contains("Bare", Assert.Single(play.Errors));
        Assert.Equal(0, sheet.Transform.Position.Y, 0.03f);
    }
}
