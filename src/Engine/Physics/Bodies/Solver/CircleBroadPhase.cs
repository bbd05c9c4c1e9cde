using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Finds which circles on the ground overlap. They stay sorted by their left edge, and since they move little
/// in a step, sorting them again is nearly free. There is no cell size to choose and no edge of the world.
/// </summary>
sealed class CircleBroadPhase
{
    /// <param name="Category">One bit.</param>
    /// <param name="Mask">The bits of those that it is paired with.</param>
    internal record struct Circle(Collider Collider, ulong Category, ulong Mask, float Radius, Vector2 Centre = default)
    {
        /// <summary>Where it wanted to be, before others shoved it.</summary>
        internal Vector2 Wanted;

        internal readonly float Left => Centre.X - Radius;
    }

    readonly List<Circle> circles = [], sought = [];
    readonly List<int> places = [];
    readonly List<(int, int)> pairs = [];

    /// <summary>Their centres are to be brought up to date before each search; their order is the sweep's own.</summary>
    internal Span<Circle> Circles => CollectionsMarshal.AsSpan(circles);

    internal void Add(Circle circle) => circles.Add(circle);

    internal void Remove(Collider collider)
    {
        for (var i = 0; i < circles.Count; i++)
            if (Circles[i].Collider == collider) circles.RemoveAt(i);
    }

    /// <summary>The places in <see cref="Circles"/> of all that overlap and meet.</summary>
    internal List<(int, int)> FindPairs()
    {
        Sort(Circles);
        pairs.Clear();
        var all = Sought();
        for (var i = 0; i < all.Length; i++)
        {
            var one = all[i];
            for (var k = i + 1; k < all.Length && all[k].Left <= one.Centre.X + one.Radius; k++)
            {
                ref var other = ref all[k];
                var reach = one.Radius + other.Radius;
                // Both are asked at once: either alone is a branch that the processor can't foresee.
                if ((one.Mask & other.Category) != 0 & Vector2.DistanceSquared(one.Centre, other.Centre) <= reach * reach) pairs.Add((places[i], places[k]));
            }
        }
        return pairs;
    }

    /// <summary>Those that nobody meets would only be in the way of the search.</summary>
    Span<Circle> Sought()
    {
        var met = 0UL;
        foreach (ref var circle in Circles) met |= circle.Mask;
        sought.Clear();
        places.Clear();
        for (var i = 0; i < circles.Count; i++)
            if ((Circles[i].Category & met) != 0)
            {
                sought.Add(circles[i]);
                places.Add(i);
            }
        return CollectionsMarshal.AsSpan(sought);
    }

    static void Sort(Span<Circle> all)
    {
        for (var i = 1; i < all.Length; i++)
        {
            if (all[i - 1].Left <= all[i].Left) continue;
            var moved = all[i];
            var at = i;
            for (; at > 0 && all[at - 1].Left > moved.Left; at--) all[at] = all[at - 1];
            all[at] = moved;
        }
    }
}
