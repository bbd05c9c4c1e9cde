namespace Vrex;

public static partial class ExtensionMethods
{
    public static List<IReference> Convert<T>(this List<T>? references) where T : IReference =>
        [.. (references ?? []).Cast<IReference>()];

    public static List<T> Convert<T>(this List<IReference>? references) where T : class, IReference =>
        [.. (references ?? []).Cast<T>()];
}
