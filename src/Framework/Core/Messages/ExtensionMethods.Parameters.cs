namespace Vrex;

/// <summary>The general helpers of the system, one file a concern.</summary>
public static partial class ExtensionMethods
{
    /// <summary>
    /// The parameter of a message that has this rank among those of type <typeparamref name="T"/>, or the default.
    /// Types are told apart strictly: an int is no long, no float and no enumeration.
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

    /// <summary>Whether there is a parameter of that type at all: a missing number reads as 0, which often means something.</summary>
    public static bool ContainsType<T>(this object?[] parameters) => Array.Exists(parameters, static parameter => parameter is T);

    public static int Int(this object?[] parameters) => parameters.Get<int>(0);
    public static string? Str(this object?[] parameters) => parameters.Get<string>(0);

    /// <summary>An object of a base class takes up a rank although it cannot be handed out as a T.</summary>
    static bool IsOfBaseType<T>(object? parameter) =>
        parameter is not (null or ValueType or string) && typeof(T).IsSubclassOf(parameter.GetType());
}
