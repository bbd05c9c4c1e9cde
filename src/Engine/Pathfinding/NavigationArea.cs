using System.Numerics;

namespace Engine;

/// <summary>
/// Finds paths over a rectangle of ground around its object, along the world's x and z axes. Reads the fixed colliders
/// once, when the level is complete. Each place has a single height, so ramps work but several floors do not.
/// </summary>
public sealed class NavigationArea : Component
{
    /// <summary>Heights in metres. Obstacles lower than a step can be walked over, and those above head height walked under.</summary>
    const float Step = 0.35f, Head = 1.8f;

    /// <summary>Cosine of the steepest slope that can be walked on, 45 degrees.</summary>
    const float MinFloorCosine = 0.7f;

    static readonly List<NavigationArea> areas = [];

    /// <summary>Size of the area in metres, along x and z.</summary>
    public Vector2 size = new(100);

    /// <summary>Side length of a grid cell in metres. 1 is fine for a town, 0.5 for rooms and doors.</summary>
    public float cell = 1;

    /// <summary>Distance in metres that paths keep from walls.</summary>
    public float radius = 0.5f;

    /// <summary>Layers of walls and other obstacles.</summary>
    public LayerMask blockedBy;

    /// <summary>Layers of floors and ramps. If there are none, the ground is flat, at the height of this object.</summary>
    public LayerMask groundLayers;

    /// <summary>Distance in metres above and below this object in which floors are looked for.</summary>
    public float depth = 10;

    NavigationGrid? grid;

    /// <summary>The area switched on last, or null if the scene has none.</summary>
    public static NavigationArea? Current => areas is [.., var last] ? last : null;

    NavigationGrid Grid => grid ??= BuildGrid();

    /// <summary>Finds a path from one position to another. If the goal can't be reached, the path ends as near to it as possible.</summary>
    /// <param name="corners">Receives as many corners of the path as fit, the start first.</param>
    /// <returns>The number of corners written: 0 if there is no ground near the start.</returns>
    public int FindPath(Vector3 from, Vector3 to, Span<Vector3> corners) =>
        FiniteCheck.IsFinite(from) && FiniteCheck.IsFinite(to) && corners.Length > 0 ? Grid.FindPath(from, to, corners) : 0;

    /// <summary>Returns the nearest position that can be walked on, or null if there is none within the distance in metres.</summary>
    public Vector3? Nearest(Vector3 point, float within = NavigationGrid.SearchRadius) => FiniteCheck.IsFinite(point) ? Grid.Nearest(point, within) : null;

    /// <summary>Has the colliders read again at the next query. Call this when the level has changed.</summary>
    public void Invalidate() => grid = null;

    protected override void OnEnabled() => areas.Add(this);
    protected override void OnFirstFrame() => _ = Grid;
    protected override void OnDisabled() => areas.Remove(this);

    NavigationGrid BuildGrid()
    {
        PhysicsWorld.Solver.ApplyChanges();
        var middle = Transform.Position;
        return new(new(new Vector2(middle.X, middle.Z) - size / 2, size), Math.Max(cell, NavigationGrid.SmallestCell), HeightAt);
    }

    /// <summary>
    /// Returns the height of the ground at a place, or null if nobody can stand there. The free space tested is at
    /// least half a cell wide, or a fence between the centres of two cells would be missed.
    /// </summary>
    float? HeightAt(Vector2 place)
    {
        var colliderQuery = PhysicsWorld.Solver.Query;
        var foot = new Vector3(place.X, Transform.Position.Y, place.Y);
        if (groundLayers != LayerMask.None)
        {
            var down = new Ray(foot + Vector3.UnitY * depth, -Vector3.UnitY);
            if (!colliderQuery.Raycast(down, 2 * depth, new(groundLayers, ColliderKinds.Fixed), out var floor) || floor.Normal.Y < MinFloorCosine) return null;
            foot = floor.Point;
        }
        var room = new Capsule(Math.Max(radius, cell / 2), Head - Step);
        return colliderQuery.Overlapping(room, foot + Vector3.UnitY * (Step + room.HalfExtents.Y), new(blockedBy, ColliderKinds.Fixed)) is [] ? foot.Y : null;
    }
}
