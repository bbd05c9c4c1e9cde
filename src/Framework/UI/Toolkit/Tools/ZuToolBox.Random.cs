/*
 * Passes random draws on to the general extension methods, so that toolkit code reaches numbers,
 * coin flips and list picks through one class.
 */
using Vrex;

namespace ZuTools;

public static partial class ZuToolBox
{
    /// <summary>
    /// A bool as second argument selects this overload, an int the one with two limits.
    /// </summary>
    public static int GetRandom(int val, bool bothSignes = false) => ExtensionMethods.GetRandom(val, bothSignes);
    public static int GetRandom(int from, int to) => ExtensionMethods.GetRandom(from, to);
    public static int Rnd(int val, bool bothSignes = false) => GetRandom(val, bothSignes);
    public static float GetRandomF(float val, bool bothSignes = false) => ExtensionMethods.GetRandomF(val, bothSignes);
    public static bool _50x50() => ExtensionMethods._50x50();
    public static int GetNegative_50x50(int val) => ExtensionMethods.GetNegative_50x50(val);
    public static T? Rnd<T>(List<T> list) => list.GetAtRandom();

    /// <summary>
    /// Hands on the caller's own list, not a copy, with both limits unchanged.
    /// </summary>
    public static T? GetAtRandom<T>(List<T> list, int minIndex = 0, int maxIndex = int.MaxValue, bool remove = false) =>
        list.GetAtRandom(minIndex, maxIndex, remove);
}
