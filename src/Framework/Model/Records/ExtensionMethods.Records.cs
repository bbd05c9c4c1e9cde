namespace Vrex;

public static partial class ExtensionMethods
{
    /// <summary>Returns a new list with the same records. Null gives an empty list.</summary>
    public static List<IReference> Convert<T>(this List<T>? references) where T : IReference =>
        [.. (references ?? []).Cast<IReference>()];

    /// <summary>Returns a new list with the same records, which must all be of type <typeparamref name="T"/>. Null gives an empty list.</summary>
    public static List<T> Convert<T>(this List<IReference>? references) where T : class, IReference =>
        [.. (references ?? []).Cast<T>()];
}
