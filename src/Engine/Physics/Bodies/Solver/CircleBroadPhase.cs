using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Finds overlapping circles on the ground. The circles stay sorted by their left edge. They move little in a step, so
/// sorting them again costs almost nothing.
/// </summary>
sealed class CircleBroadPhase
{
    /// <summary>A circle on the ground that stands for a collider.</summary>
    /// <param name="Category">The bit that other circles' masks must contain to be paired with this one.</param>
    /// <param name="Mask">Categories of the circles that this one is paired with.</param>
    internal record struct Circle(Collider Collider, ulong Category, ulong Mask, float Radius, Vector2 Centre = default)
    {
        /// <summary>Centre before other circles pushed this one away.</summary>
        internal Vector2 Wanted;

        internal readonly float Left => Centre.X - Radius;
    }

    readonly List<Circle> circles = [], sought = [];
    readonly List<int> places = [];
    readonly List<(int, int)> pairs = [];

    /// <summary>All circles, in an order that each search changes. Update their centres before a search.</summary>
    internal Span<Circle> Circles => CollectionsMarshal.AsSpan(circles);

    internal void Add(Circle circle) => circles.Add(circle);

    internal void Remove(Collider collider)
    {
        for (var i = 0; i < circles.Count; i++)
            if (Circles[i].Collider == collider) circles.RemoveAt(i);
    }

    /// <summary>Returns the indices in <see cref="Circles"/> of each two that overlap and whose categories match.</summary>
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
                // Both conditions are evaluated together: a branch after either one would be unpredictable and slow.
                if ((one.Mask & other.Category) != 0 & Vector2.DistanceSquared(one.Centre, other.Centre) <= reach * reach) pairs.Add((places[i], places[k]));
            }
        }
        return pairs;
    }

    /// <summary>Returns the circles that another circle's mask contains. Skipping the rest makes the search faster.</summary>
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

    /// <summary>Insertion sort by the left edge. Fast because the circles are nearly sorted.</summary>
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
