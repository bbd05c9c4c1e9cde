using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Vrex;

/// <summary>
/// Marks a member as part of its record's saved dictionary. The key is the member's name in camel case, unless another one is
/// given. Keys are written in source order. Read-only properties are written, but only read back if they contain records.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SavedAttribute(string? key = null, [CallerLineNumber] int line = 0) : Attribute
{
    /// <summary>Default limit of saved numbers. No game counts further, and sums of such numbers still fit into a long.</summary>
    const double DefaultLimit = 1e15;

    /// <summary>Key in the saved dictionary. Null if it is derived from the member's name.</summary>
    public string? Key => key;

    /// <summary>Source line of the member. Determines the order in which members are written.</summary>
    public int Line => line;

    /// <summary>Lowest valid whole number. A lower one in a save file is replaced by this.</summary>
    public double Min { get; set; } = -DefaultLimit;

    /// <summary>Highest valid whole number. A higher one in a save file is replaced by this.</summary>
    public double Max { get; set; } = DefaultLimit;

    /// <summary>Type of the records that this id, or list of ids, refers to. Ids of records that no longer exist are read as empty or left out.</summary>
    public ReferenceType ReferenceType { get; set; }
}

/// <summary>A record that converts itself to and from a dictionary for saving.</summary>
public interface ISaved
{
    /// <summary>Returns the saved members by their keys.</summary>
    Dictionary<string, object?> Serialize();

    /// <summary>Reads the members from a saved dictionary. Missing ones become 0 or empty.</summary>
    void Deserealize(Dictionary<string, object?>? dictionary);
}

/// <summary>Converts records to and from dictionaries, using their members marked with <see cref="SavedAttribute"/>.</summary>
public static class DictionarySerializer
{
    static readonly Dictionary<Type, SavedMember[]> known = [];

    public static Dictionary<string, object?> Serialize(object record)
    {
        var form = new Dictionary<string, object?>();
        foreach (var member in MembersOf(record.GetType())) form[member.Key] = Written(member.Get(record));
        return form;
    }

    /// <summary>
    /// Reads a record's members from a saved dictionary. A missing value or one of the wrong type is logged and read as 0, an
    /// empty text or an empty list.
    /// </summary>
    public static void Deserialize(object record, Dictionary<string, object?>? form)
    {
        foreach (var member in MembersOf(record.GetType())) member.Read(record, form);
    }

    /// <summary>Limits a saved number to its valid range, and logs a warning if it was outside.</summary>
    public static T ClampAndWarn<T>(T value, T least, T most, string what) where T : INumber<T>
    {
        var sound = T.Clamp(value, least, most);
        if (sound != value) Log.Warning($"{what} cannot be {value}, and is {sound} now");
        return sound;
    }

    /// <summary>Returns the saved members of a type. Members of the base class come first.</summary>
    static SavedMember[] MembersOf(Type type)
    {
        if (known.TryGetValue(type, out var members)) return members;
        var inherited = type.BaseType is { } parent ? MembersOf(parent) : [];
        var own = type.GetMembers(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            .Select(member => (Member: member, Saved: member.GetCustomAttribute<SavedAttribute>(inherit: false)))
            .Where(member => member.Saved != null)
            .OrderBy(member => member.Saved!.Line)
            .Select(member => new SavedMember(member.Member, member.Saved!));
        return known[type] = [.. inherited, .. own];
    }

    static object? Written(object? value) => value switch
    {
        Enum name => Convert.ToInt64(name),
        ISaved record => record.Serialize(),
        string => value,
        IDictionary entries => entries.Keys.Cast<string>().ToDictionary(key => key, key => Written(entries[key])),
        IEnumerable items => items.Cast<object?>().Select(Written).ToList(),
        _ => value,
    };

    sealed class SavedMember(MemberInfo member, SavedAttribute saved)
    {
        readonly Type type = (member as FieldInfo)?.FieldType ?? ((PropertyInfo)member).PropertyType;

        internal string Key { get; } = saved.Key ?? JsonNamingPolicy.CamelCase.ConvertName(member.Name);

        internal object? Get(object record) => (member as FieldInfo)?.GetValue(record) ?? (member as PropertyInfo)?.GetValue(record);

        internal void Read(object record, Dictionary<string, object?>? form)
        {
            if (Get(record) is ISaved part)
            {
                part.Deserealize(form.Extract<Dictionary<string, object?>>(Key));
                return;
            }
            if (member is PropertyInfo { CanWrite: false }) return;
            var saved = form.Extract<object>(Key);
            var read = saved == null ? null : Value(type, saved);
            if (read == null && (saved != null || type.IsValueType && form?.ContainsKey(Key) == true))
                Log.Error($"Can't convert '{Key}' to format '{type.Name}', it '{saved?.GetType().Name ?? "null"}'");
            Set(record, read ?? Nothing(Get(record)));
        }

        /// <summary>Returns the empty value that replaces the present one: 0, an empty text or an empty list.</summary>
        static object? Nothing(object? present) => present switch
        {
            null => null,
            string => "",
            _ => Activator.CreateInstance(present.GetType()),
        };

        void Set(object record, object? value)
        {
            if (member is FieldInfo field) field.SetValue(record, value);
            else ((PropertyInfo)member).SetValue(record, value);
        }

        /// <summary>Converts a saved value to the member's type. Returns null if that is impossible.</summary>
        object? Value(Type type, object value)
        {
            if (type == typeof(float)) return value switch { float => value, double real => (float)real, long whole => (float)whole, _ => null };
            if (type == typeof(int)) return value switch { int => value, long whole => (int)Bounded(whole, int.MinValue, int.MaxValue), _ => null };
            if (type == typeof(long) && value is long number) return Bounded(number, long.MinValue, long.MaxValue);
            if (type.IsEnum) value = value is long member ? Named(type, member) : ExtensionsBase.Member(type, value as string) ?? value;
            if (value is string name && type == typeof(string)) return IsKnown(name) ? name : "";
            if (type.IsInstanceOfType(value)) return value;
            return Items(type, value);
        }

        /// <summary>Whether an id refers to an existing record. Also true if the member is no id.</summary>
        bool IsKnown(string name) =>
            name == "" || saved.ReferenceType == ReferenceType.None || ExtensionsBase.GetRefs<ReferenceCollection>(saved.ReferenceType)?.IsKnown(name) != false;

        long Bounded(long value, long least, long most) =>
            ClampAndWarn(value, Math.Max(least, (long)saved.Min), Math.Min(most, (long)saved.Max), $"'{Key}'");

        /// <summary>Returns the enum member with this number. An unknown number is logged and read as the member 0.</summary>
        object Named(Type type, long member)
        {
            var name = Enum.ToObject(type, member);
            if (Enum.IsDefined(type, name)) return name;
            Log.Warning($"'{Key}' cannot be {member}");
            return Enum.ToObject(type, 0);
        }

        /// <summary>Reads a list or dictionary item by item. Returns null if the types do not match.</summary>
        object? Items(Type type, object value)
        {
            if (!type.IsGenericType) return null;
            var kind = type.GetGenericArguments()[^1];
            switch (Activator.CreateInstance(type), value)
            {
                case (IList list, List<object?> items):
                    foreach (var item in items)
                        if (Item(kind, item) is { } read && (saved.ReferenceType == ReferenceType.None || read is not "")) list.Add(read);
                    return list;
                case (IDictionary entries, Dictionary<string, object?> items):
                    foreach (var (key, item) in items)
                        if (Item(kind, item) is { } read) entries[key] = read;
                    return entries;
                default: return null;
            }
        }

        object? Item(Type kind, object? value)
        {
            if (value == null || !typeof(ISaved).IsAssignableFrom(kind)) return value == null ? null : Value(kind, value);
            var record = (ISaved)Activator.CreateInstance(kind)!;
            record.Deserealize(value as Dictionary<string, object?>);
            return record;
        }
    }
}
