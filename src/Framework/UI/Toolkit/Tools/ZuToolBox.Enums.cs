namespace ZuTools;

/// <summary>Members of an enumeration come in the order of their numbers, negative ones last.</summary>
public static partial class ZuToolBox
{
    public static int EnumSize(Type type) => Enum.GetNames(type).Length;

    /// <summary>One step on or back among the members, from the last to the first and the other way round.</summary>
    public static int EnumMath(Type type, int enumValue, int shiftValue)
    {
        var (moved, count) = (enumValue + shiftValue, Enum.GetValues(type).Length);
        return moved < 0 ? moved + count : moved >= count ? moved - count : moved;
    }

    public static T EnumMath<T>(int enumValue, int shiftValue) where T : struct, Enum =>
        Enum.GetValues<T>()[EnumMath(typeof(T), enumValue, shiftValue)];

    /// <summary>Reads a name, exactly as written, or a number.</summary>
    public static T ToEnum<T>(object value) where T : struct, Enum => Enum.Parse<T>($"{value}");
    public static bool Enamable<T>(object? value) where T : struct, Enum => Enum.TryParse<T>($"{value}", out _);

    public static List<T> ListFromEnum<T>() where T : struct, Enum => [.. Enum.GetValues<T>()];

    /// <summary>Adds the members that the list lacks.</summary>
    public static List<T> AddEnumValues<T>(List<T> source) where T : struct, Enum
    {
        source.AddRange(Enum.GetValues<T>().Except(source));
        return source;
    }

    public static string[] EnumToStringArray(Type? enumType) => enumType == null ? [] : Enum.GetNames(enumType);
    public static List<string> EnumToStringList(Type? enumType) => [.. EnumToStringArray(enumType)];

    public static void EnumToObjectList(List<object> list, Type? enumType)
    {
        list.Clear();
        list.AddRange(EnumToStringArray(enumType));
    }

    public static List<T> EnumToObjectList<T>(Type? enumType) => enumType == null ? [] : [.. Enum.GetValues(enumType).Cast<T>()];
}
