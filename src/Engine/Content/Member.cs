using System.Reflection;
using System.Text.Json;

namespace Engine;

/// <summary>A public field or property that content files can set.</summary>
sealed record Member(string Name, Type Type, Action<object, object?> Set)
{
    static readonly Dictionary<Type, Dictionary<string, Member>> known = [];

    /// <summary>Returns all settable fields and properties of a type by their names in content files.</summary>
    internal static Dictionary<string, Member> Of(Type type)
    {
        if (known.TryGetValue(type, out var members)) return members;
        members = [];
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (!field.IsInitOnly) members.TryAdd(field.Name, new(field.Name, field.FieldType, field.SetValue));
        foreach (var property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public))
            if (property.SetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0)
            {
                var name = JsonNamingPolicy.CamelCase.ConvertName(property.Name);
                members.TryAdd(name, new(name, property.PropertyType, property.SetValue));
            }
        return known[type] = members;
    }

    /// <summary>Returns the field or property with this name in content files. Throws a <see cref="ContentException"/> if there is none.</summary>
    internal static Member Find(Type type, string name, SourceLocation sourceLocation) =>
        Of(type).TryGetValue(name, out var member) ? member
        : throw new ContentException(sourceLocation, $"{type.Name} has no \"{name}\", but {string.Join(", ", Of(type).Keys.Order())}.");
}
