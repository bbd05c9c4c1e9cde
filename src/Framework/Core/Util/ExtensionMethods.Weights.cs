namespace Vrex;

public static partial class ExtensionMethods
{
    /// <summary>Picks one by chance, each as often as its weight says; the first where none has any.</summary>
    public static T? PickByWeight<T>(this List<T> items, Func<T, double> weight) where T : class
    {
        var left = Random.Shared.NextDouble() * items.Sum(weight);
        return items.Find(item => (left -= weight(item)) < 0) ?? items.FirstOrDefault();
    }
}
