using System.Reflection;

namespace Engine;

/// <summary>
/// Marks a text as the path of a picture. If the picture is missing, a warning is logged when the record is read from a
/// content file. A name without a folder is not checked, since only the code that shows the picture knows the folder.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class PicturePathAttribute : Attribute
{
    static readonly Dictionary<Type, Func<object, object?>[]> known = [];

    /// <summary>Returns the paths in a record that lead to no picture, each of them once.</summary>
    internal static IEnumerable<string> FindMissing(object record) => MembersOf(record.GetType())
        .Select(read => (read(record) as string ?? "").Split(':')[0])
        .Where(path => path.Contains('/') && Resources.FileOf<Picture>(path) == null)
        .Distinct();

    /// <summary>Returns a getter for each marked field and property of a type.</summary>
    static Func<object, object?>[] MembersOf(Type type)
    {
        if (known.TryGetValue(type, out var getters)) return getters;
        return known[type] = [.. type.GetMembers()
            .Where(member => member.IsDefined(typeof(PicturePathAttribute)))
            .Select(member => member is FieldInfo field ? field.GetValue : (Func<object, object?>)((PropertyInfo)member).GetValue)];
    }
}
