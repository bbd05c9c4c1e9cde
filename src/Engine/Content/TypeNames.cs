using System.Reflection;

namespace Engine;

/// <summary>Finds the classes that content files name.</summary>
static class TypeNames
{
    static ILookup<string, Type>? types;
    static int assemblies;

    /// <summary>The class of that name, which may be led by its namespace where two games share a name.</summary>
    internal static Type Find(string name, Type family, Place place)
    {
        var simple = name[(name.LastIndexOf('.') + 1)..];
        var found = Types[simple].Where(type => type.IsAssignableTo(family) && ("." + type.FullName!.Replace('+', '.')).EndsWith("." + name, StringComparison.Ordinal)).ToArray();
        return found switch
        {
            [var type] => type,
            [] => throw new ContentException(place, $"there is no {family.Name} \"{name}\"."),
            _ => throw new ContentException(place, $"\"{name}\" is one of {string.Join(", ", found.Select(type => type.FullName))}: say which."),
        };
    }

    /// <summary>Content names classes that no code has called yet: those of this assembly, and of ours that it stands on.</summary>
    internal static void Include(string assembly)
    {
        foreach (var used in Assembly.Load(assembly).GetReferencedAssemblies())
            if (used.Version == typeof(TypeNames).Assembly.GetName().Version) Include(used.Name!);
    }

    /// <summary>Made anew when a game's assembly has been loaded since.</summary>
    static ILookup<string, Type> Types
    {
        get
        {
            var loaded = AppDomain.CurrentDomain.GetAssemblies();
            if (types != null && assemblies == loaded.Length) return types;
            assemblies = loaded.Length;
            return types = Ours(loaded)
                .SelectMany(assembly => assembly.GetTypes())
                .Where(type => type is { IsAbstract: false, IsGenericTypeDefinition: false })
                .ToLookup(type => type.Name);
        }
    }

    /// <summary>The engine, and all that stand on it or on one another.</summary>
    static List<Assembly> Ours(Assembly[] loaded)
    {
        var ours = new List<Assembly> { typeof(TypeNames).Assembly };
        for (var i = 0; i < ours.Count; i++)
        {
            var name = ours[i].GetName().Name;
            ours.AddRange(loaded.Except(ours).Where(other => other.GetReferencedAssemblies().Any(used => used.Name == name)).ToArray());
        }
        return ours;
    }
}
