namespace Vrex;

public static partial class ExtensionMethods
{
    /// <summary>Weight of elements for which none is given.</summary>
    const int LightWeight = 10;

    /// <summary>Returns a random whole number from 0 to <paramref name="val"/> - 1.</summary>
    /// <param name="bothSignes">Whether the result may also be negative.</param>
    public static int GetRandom(int val, bool bothSignes = false) => Signed(GameRandom.Generator.Next(val), bothSignes);

    /// <summary>Returns a random whole number between two limits, excluding the upper one.</summary>
    public static int GetRandom(int from, int to) => from + GetRandom(to - from);

    /// <summary>Returns a random number from 0 to <paramref name="val"/>.</summary>
    /// <param name="bothSignes">Whether the result may also be negative.</param>
    public static float GetRandomF(float val, bool bothSignes = false) => (float)(GameRandom.Generator.NextDouble() * val) * Signed(1, bothSignes);

    /// <summary>Returns a random whole number from 0 to <paramref name="val"/> - 1.</summary>
    /// <param name="bothSignes">Whether the result may also be negative.</param>
    public static int GetRnd(int val, bool bothSignes = false) => GetRandom(val, bothSignes);

    /// <summary>Returns a random number from 0 to <paramref name="val"/>.</summary>
    /// <param name="bothSignes">Whether the result may also be negative.</param>
    public static float GetRndF(float val, bool bothSignes = false) => GetRandomF(val, bothSignes);

    /// <summary>Returns a random element; the default value if the list is empty.</summary>
    public static T? GetRnd<T>(this List<T> list) => list.GetAtRandom();

    /// <summary>Returns true in half of the cases.</summary>
    public static bool _50x50() => GetRandom(2) == 0;

    /// <summary>Returns the number with a random sign.</summary>
    public static int GetNegative_50x50(int val) => Signed(val, bothSignes: true);

    /// <summary>
    /// Returns a random element between two positions, excluding the upper one. If <paramref name="remove"/> is true, the first
    /// element equal to it is removed from the list.
    /// </summary>
    public static T? GetAtRandom<T>(this List<T> list, int minIndex = 0, int maxIndex = int.MaxValue, bool remove = false)
    {
        var (from, to) = (Math.Max(minIndex, 0), Math.Min(maxIndex, list.Count));
        if (from >= to) return default;
        var picked = list[GetRandom(from, to)];
        if (remove) list.Remove(picked);
        return picked;
    }

    /// <summary>Returns a random element; the default value if there is none.</summary>
    public static T? RandomElement<T>(this IEnumerable<T>? collection)
    {
        var count = collection?.Count() ?? 0;
        return count == 0 ? default : collection!.ElementAt(GetRandom(count));
    }

    /// <summary>
    /// Returns a random element that was not among the last ones drawn. With a <paramref name="uniqueCount"/> of 3, it differs
    /// from the previous two. If the list is too short, the oldest may be repeated.
    /// </summary>
    /// <param name="last">Elements drawn before. Pass the same list to each call.</param>
    public static T? RandomElement<T>(this List<T> list, List<T> last, int uniqueCount)
    {
        while (last.Count > 0 && (last.Count >= uniqueCount || list.TrueForAll(last.Contains))) last.RemoveAt(0);
        var picked = (last.Count == 0 ? list : list.AllBut(last)).RandomElement();
        if (list.Count > 0) last.Add(picked!);
        return picked;
    }

    static IEnumerable<T> AllBut<T>(this List<T> list, List<T> unwanted) => list.Where(element => !unwanted.Contains(element));

    /// <summary>Returns a random element between two positions, excluding the upper one.</summary>
    public static T? RandomElement<T>(this List<T>? parameters, int min, int max) =>
        parameters == null ? default : parameters.GetAtRandom(min, max);

    /// <summary>
    /// Returns a random element, where a higher weight makes it more likely. Missing weights are added to the list. Without
    /// weights, the first three elements are more likely than the rest.
    /// </summary>
    public static T? RandomWeightElement<T>(this List<T>? parameters, List<int>? weights = null)
    {
        if (parameters is not { Count: > 0 }) return default;
        weights ??= [200, 100, 50];
        while (weights.Count < parameters.Count) weights.Add(LightWeight);
        var left = weights.Take(parameters.Count).Sum();
        var drawn = GetRandom(Math.Max(0, left));
        for (var i = 0; i < parameters.Count; i++)
        {
            left -= weights[i];
            if (left <= drawn) return parameters[i];
        }
        return parameters.RandomElement();
    }

    static int Signed(int value, bool bothSignes) => bothSignes && _50x50() ? -value : value;

    /// <summary>Returns a random element, as often as its weight says. If all weights are 0, returns the first. Null if the list is empty.</summary>
    public static T? PickByWeight<T>(this List<T> items, Func<T, double> weight) where T : class
    {
        var left = GameRandom.Generator.NextDouble() * items.Sum(weight);
        return items.Find(item => (left -= weight(item)) < 0) ?? items.FirstOrDefault();
    }
}
