using System.Numerics;

namespace Engine;

/// <summary>
/// Knows the ways over a piece of ground about its object, along the world's x and z. It looks at the fixed colliders
/// once, when the level stands. There is one height at each place: ramps are walked, storeys are not.
/// </summary>
public sealed class NavigationArea : Component
{
    /// <summary>What is lower than a step is walked over, what is higher than a head is walked under.</summary>
    const float Step = 0.35f, Head = 1.8f;

    /// <summary>The cosine of the steepest slope, 45 degrees.</summary>
    const float Level = 0.7f;

    static readonly List<NavigationArea> grounds = [];

    public Vector2 size = new(100);

    /// <summary>The side of a cell: a metre is fine for a town, half of one for rooms and doors.</summary>
    public float cell = 1;

    /// <summary>How far ways keep from walls.</summary>
    public float radius = 0.5f;

    public LayerMask blockedBy;

    /// <summary>The layers of floors and ramps. Without any, the ground is level with this object.</summary>
    public LayerMask standsOn;

    /// <summary>Floors are looked for up to so far above and below this object.</summary>
    public float depth = 10;

    NavigationGrid? map;

    /// <summary>The scene's ground, if it has one.</summary>
    public static NavigationArea? Current => grounds is [.., var last] ? last : null;

    NavigationGrid Map => map ??= Draw();

    /// <summary>
    /// Writes the corners of a way, the start first, as many as fit, and says how many. If the goal can't be reached,
    /// the way ends as near to it as it gets. With no ground near the start there is none, and nothing is written.
    /// </summary>
    public int FindPath(Vector3 from, Vector3 to, Span<Vector3> corners) =>
        FiniteCheck.IsFinite(from) && FiniteCheck.IsFinite(to) && corners.Length > 0 ? Map.FindPath(from, to, corners) : 0;

    /// <summary>The nearest place on which one can stand, if there is one within that distance.</summary>
    public Vector3? Nearest(Vector3 point, float within = NavigationGrid.SearchRadius) => FiniteCheck.IsFinite(point) ? Map.Nearest(point, within) : null;

    /// <summary>The level has changed: the next question looks at it anew.</summary>
    public void Invalidate() => map = null;

    protected override void OnEnabled() => grounds.Add(this);
    protected override void OnFirstFrame() => _ = Map;
    protected override void OnDisabled() => grounds.Remove(this);

    NavigationGrid Draw()
    {
        PhysicsWorld.Solver.ApplyChanges();
        var middle = Transform.Position;
        return new(new(new Vector2(middle.X, middle.Z) - size / 2, size), Math.Max(cell, NavigationGrid.SmallestCell), HeightAt);
    }

    /// <summary>Nothing where nobody can stand. Half a cell of room at least, or a fence could slip between two cells' middles.</summary>
    float? HeightAt(Vector2 place)
    {
        var colliderQuery = PhysicsWorld.Solver.Query;
        var foot = new Vector3(place.X, Transform.Position.Y, place.Y);
        if (standsOn != LayerMask.None)
        {
            var down = new Ray(foot + Vector3.UnitY * depth, -Vector3.UnitY);
            if (!colliderQuery.Raycast(down, 2 * depth, new(standsOn, ColliderKinds.Fixed), out var floor) || floor.Normal.Y < Level) return null;
            foot = floor.Point;
        }
        var room = new Capsule(Math.Max(radius, cell / 2), Head - Step);
        return colliderQuery.Overlapping(room, foot + Vector3.UnitY * (Step + room.HalfExtents.Y), new(blockedBy, ColliderKinds.Fixed)) is [] ? foot.Y : null;
    }
}
