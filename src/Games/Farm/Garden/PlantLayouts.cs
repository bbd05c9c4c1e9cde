using static Vrex.ExtensionMethods;
using static Vrex.FARM.SeedsImageDensity;

namespace Vrex.UI.FARM;

/// <summary>Positions of a plant's copies on a plot, from back to front. Some layouts are partly random.</summary>
static class PlantLayouts
{
    /// <summary>Number of copies that sit on others in the layout C63.</summary>
    const int Riders = 3;

    static readonly Vector2[] six = [new(-20, 130), new(45, 95), new(-130, 80), new(110, 60), new(-65, 45), new(0, 10)];

    static readonly Vector2[] nine =
        [new(0, 150), new(75, 115), new(-75, 115), new(150, 80), new(0, 80), new(-150, 80), new(75, 45), new(-75, 45), new(0, 10)];

    static readonly float[] sizesOfNine = [0.7f, 1.2f, 1.2f, 0.7f, 0.9f, 0.7f, 1.2f, 1.2f, 0.7f];

    /// <summary>Returns the layout for a density, or null if there is none.</summary>
    public static IEnumerable<PlantCopy>? Of(SeedsImageDensity density) => Of(density, Side());

    /// <summary>Returns the layout for a density, or null if there is none.</summary>
    /// <param name="a">Direction of the whole layout, 1 or -1.</param>
    static IEnumerable<PlantCopy>? Of(SeedsImageDensity density, int a) => density switch
    {
        C1 => Row(At(0, 30)),
        C2 => [At(-20, 120, facing: a > 0 ? -1 : Side()), At(40, 40, facing: -a)],
        C3 => Row(At(0, 120, facing: a), At(-60, 80), At(40, 40, facing: -a)),
        C4 => Row(At(0, 110), At(100, 60), At(-100, 60), At(0, 10)),
        C6 => Row(six, _ => 1),
        C7 => Row(At(50, 110), At(-50, 110), At(100, 70), At(0, 70), At(-100, 70), At(50, 30), At(-50, 30)),
        C9 => Row(nine, _ => 1),
        C17 => Row(
            At(0, 150), At(30, 135), At(-30, 135), At(0, 120), At(120, 95), At(90, 80), At(150, 80), At(120, 65),
            At(-120, 95), At(-90, 80), At(-150, 80), At(-120, 65), At(0, 40), At(30, 25), At(-30, 25), At(0, 10)),
        C24 => Row(
            At(0, 155), At(-30, 140), At(30, 140), At(0, 125), At(60, 125), At(30, 110),
            At(90, 110), At(60, 95), At(120, 95), At(90, 80), At(150, 80), At(120, 65),
            At(-120, 100), At(-150, 85), At(-90, 85), At(-120, 70), At(-60, 70), At(-90, 55),
            At(-30, 55), At(-60, 40), At(0, 40), At(-30, 25), At(30, 25), At(0, 10)),
        C31 => Row(At(0, 60, facing: a), At(-100, 50, 0.5f, a), At(40, 0, facing: -a)),
        C61 => Row(six, _ => From(0.6f)),
        C63 => WithRiders(),
        C66 => six.SelectMany((place, index) => new[] { Small(place, index), Main(place, index) }),
        C92 => Row(nine, index => sizesOfNine[index]),
        C121 => Row(At(0, 80), Any(-100, 50, 0.7f, 0.9f), Any(80, 40, 0.7f, 0.9f)),
        C131 => Row(At(0, 80), Any(-110, 70, 0.6f, 0.9f), Any(100, 50, 0.6f, 0.9f), Any(-30, 20, 0.6f, 0.9f)),
        C641 => WithYoung(),
        C1002 => Row(At(-60, 70, From(0.8f)), At(60, 30, From(0.8f), -1)),
        C1003 => Row(At(0, 70, From(0.8f), a), At(-80, 40, From(0.8f)), At(40, 20, From(0.8f), -a)),
        C1004 => Row(At(-10, 100, From(0.7f)), At(100, 65, From(0.7f), a), At(-80, 40, From(0.7f)), At(30, 20, From(0.7f), -a)),
        C1005 => Row(Any(-10, 110, 0.7f), Any(-100, 80, 0.7f), Any(100, 70, 0.7f), Any(-40, 40, 0.7f), Any(40, 20, 0.7f)),
        C1006 => Row(Any(30, 110, 0.6f), Any(-85, 100, 0.6f), Any(-120, 70, 0.6f), Any(0, 50, 0.6f), Any(-40, 20, 0.6f), Any(40, 10, 0.6f)),
        C1040 => Row(Any(-80, 110, 0.8f), Any(50, 110, 0.8f), Any(-90, 40, 0.8f), Any(50, 40, 0.8f)),
        C10022 => Row(At(-60, 70), At(60, 30, 0.4f, -1)),
        _ => null,
    };

    static IEnumerable<PlantCopy> WithRiders()
    {
        List<int> carriers = [.. Enumerable.Range(0, six.Length)];
        while (carriers.Count > Riders) carriers.GetAtRandom(remove: true);
        foreach (var (index, place) in six.Index())
        {
            yield return Main(place, index);
            if (carriers.Contains(index)) yield return Small(place, index) with { IsAttached = true };
        }
    }

    static IEnumerable<PlantCopy> WithYoung()
    {
        foreach (var (index, place) in six.Index())
        {
            yield return Main(place, index);
            if (index is not (3 or 5)) yield return At(place.X + 10, place.Y - 10, From(0.3f, 0.7f), GetRandom(10) < 8 ? -1 : 1) with { Index = index };
        }
    }

    static PlantCopy Main(Vector2 place, int index) => At(place.X - 10, place.Y) with { Index = index };
    static PlantCopy Small(Vector2 place, int index) => At(place.X - 4, place.Y + 2, 0.6f, -1) with { Index = index };

    static IEnumerable<PlantCopy> Row(params PlantCopy[] copies) => copies.Select((copy, index) => copy with { Index = index });
    static IEnumerable<PlantCopy> Row(Vector2[] places, Func<int, float> size) => Row([.. places.Select((place, index) => At(place.X, place.Y, size(index)))]);

    static PlantCopy At(float x, float y, float size = 1, int facing = 1) => new(new(x, y), new(size * facing, size));

    /// <summary>Returns a copy of random size that faces a random side.</summary>
    static PlantCopy Any(float x, float y, float least, float most = 1) => At(x, y, From(least, most), Side());

    /// <summary>Returns a random size.</summary>
    static float From(float least, float most = 1) => least + GetRandomF(most - least);
    /// <summary>Returns 1 or -1 at random.</summary>
    static int Side() => GetNegative_50x50(1);
}

/// <summary>One copy of a plant in a layout.</summary>
/// <param name="Place">Position on the plot.</param>
/// <param name="Scale">Scale of the copy. A negative x mirrors it.</param>
/// <param name="Index">Index of the copy. In a combined motion, it decides which part the copy plays.</param>
/// <param name="IsAttached">Whether the copy sits on the previous one and moves with it.</param>
readonly record struct PlantCopy(Vector2 Place, Vector2 Scale, int Index = 0, bool IsAttached = false);
