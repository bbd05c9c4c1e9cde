namespace Vrex;

public static partial class ExtensionMethods
{
    /// <summary>What each element weighs that has no weight of its own.</summary>
    const int LightWeight = 10;

    /// <summary>A whole number from 0 up to, but without, the value.</summary>
    public static int GetRandom(int val, bool bothSignes = false) => Signed(GameRandom.Source.Next(val), bothSignes);
    public static int GetRandom(int from, int to) => from + GetRandom(to - from);
    public static float GetRandomF(float val, bool bothSignes = false) => (float)(GameRandom.Source.NextDouble() * val) * Signed(1, bothSignes);
    public static int GetRnd(int val, bool bothSignes = false) => GetRandom(val, bothSignes);
    public static float GetRndF(float val, bool bothSignes = false) => GetRandomF(val, bothSignes);
    public static T? GetRnd<T>(this List<T> list) => list.GetAtRandom();

    public static bool _50x50() => GetRandom(2) == 0;
    public static int GetNegative_50x50(int val) => Signed(val, bothSignes: true);

    /// <summary>An element between the two places, the upper one excluded; as asked the first that equals it leaves the list.</summary>
    public static T? GetAtRandom<T>(this List<T> list, int minIndex = 0, int maxIndex = int.MaxValue, bool remove = false)
    {
        var (from, to) = (Math.Max(minIndex, 0), Math.Min(maxIndex, list.Count));
        if (from >= to) return default;
        var picked = list[GetRandom(from, to)];
        if (remove) list.Remove(picked);
        return picked;
    }

    public static T? RandomElement<T>(this IEnumerable<T>? collection)
    {
        var count = collection?.Count() ?? 0;
        return count == 0 ? default : collection!.ElementAt(GetRandom(count));
    }

    /// <summary>
    /// An element that is none of the last ones: of a count of 3 the two before it. Where that leaves nothing, the oldest
    /// may come again.
    /// </summary>
    /// <param name="last">Kept from call to call.</param>
    public static T? RandomElement<T>(this List<T> list, List<T> last, int uniqueCount)
    {
        while (last.Count > 0 && (last.Count >= uniqueCount || list.TrueForAll(last.Contains))) last.RemoveAt(0);
        var picked = (last.Count == 0 ? list : list.AllBut(last)).RandomElement();
        if (list.Count > 0) last.Add(picked!);
        return picked;
    }

    static IEnumerable<T> AllBut<T>(this List<T> list, List<T> unwanted) => list.Where(element => !unwanted.Contains(element));

    public static T? RandomElement<T>(this List<T>? parameters, int min, int max) =>
        parameters == null ? default : parameters.GetAtRandom(min, max);

    /// <summary>
    /// Heavier elements come more often. Weights that are missing are added to the list; without any, the first three
    /// elements weigh more than the rest.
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

    /// <summary>Picks one by chance, each as often as its weight says; the first where none has any.</summary>
    public static T? PickByWeight<T>(this List<T> items, Func<T, double> weight) where T : class
    {
        var left = GameRandom.Source.NextDouble() * items.Sum(weight);
        return items.Find(item => (left -= weight(item)) < 0) ?? items.FirstOrDefault();
    }
}
