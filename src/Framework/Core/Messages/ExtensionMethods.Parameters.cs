namespace Vrex;

/// <summary>General extension methods, one file for each topic.</summary>
public static partial class ExtensionMethods
{
    /// <summary>
    /// Returns a message parameter by type: the one at <paramref name="index"/> among those of type <typeparamref name="T"/>, or
    /// the default value if there is none. Types must match exactly: an int is not read as a long, float or enum.
    /// </summary>
    public static T? Get<T>(this object?[] parameters, int index)
    {
        foreach (var parameter in parameters)
        {
            if (parameter is T match)
            {
                if (index-- == 0) return match;
            }
            else if (!typeof(T).IsValueType && IsOfBaseType<T>(parameter))
            {
                if (index-- == 0) return default;
            }
        }
        return default;
    }

    /// <summary>Whether the message has a parameter of type <typeparamref name="T"/>. Distinguishes a missing number from 0.</summary>
    public static bool ContainsType<T>(this object?[] parameters) => Array.Exists(parameters, static parameter => parameter is T);

    /// <summary>The first int parameter, or 0 if there is none.</summary>
    public static int Int(this object?[] parameters) => parameters.Get<int>(0);

    /// <summary>The first string parameter, or null if there is none.</summary>
    public static string? Str(this object?[] parameters) => parameters.Get<string>(0);

    /// <summary>
    /// Whether the parameter's type is a base class of <typeparamref name="T"/>. Such a parameter is counted by
    /// <see cref="Get{T}"/>, but returned as null.
    /// </summary>
    static bool IsOfBaseType<T>(object? parameter) =>
        parameter is not (null or ValueType or string) && typeof(T).IsSubclassOf(parameter.GetType());
}
