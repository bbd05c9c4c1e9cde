using System.Reflection;
using System.Text.Json;

namespace Engine;

/// <summary>A public field or property that a content file may fill.</summary>
sealed record Member(string Name, Type Type, Action<object, object?> Set)
{
    static readonly Dictionary<Type, Dictionary<string, Member>> known = [];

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

    internal static Member Find(Type type, string name, SourceLocation sourceLocation) =>
        Of(type).TryGetValue(name, out var member) ? member
        : throw new ContentException(sourceLocation, $"{type.Name} has no \"{name}\", but {string.Join(", ", Of(type).Keys.Order())}.");
}
