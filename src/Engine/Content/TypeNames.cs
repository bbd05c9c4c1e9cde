using System.Reflection;

namespace Engine;

/// <summary>Finds the classes that content files name.</summary>
static class TypeNames
{
    static ILookup<string, Type>? types;
    static Assembly[] known = [];
    static List<Assembly> ours = [];

    /// <summary>The class of that name, which may be led by its namespace where two games share a name.</summary>
    internal static Type Find(string name, Type family, SourceLocation sourceLocation)
    {
        var simple = name[(name.LastIndexOf('.') + 1)..];
        var found = Types[simple].Where(type => type.IsAssignableTo(family) && ("." + type.FullName!.Replace('+', '.')).EndsWith("." + name, StringComparison.Ordinal)).ToArray();
        return found switch
        {
            [var type] => type,
            [] => throw new ContentException(sourceLocation, $"there is no {family.Name} \"{name}\"."),
            _ => throw new ContentException(sourceLocation, $"\"{name}\" is one of {string.Join(", ", found.Select(type => type.FullName))}: say which."),
        };
    }

    /// <summary>Content names classes that no code has called yet: those of this assembly, and of ours that it stands on.</summary>
    internal static void Include(string assembly)
    {
        foreach (var used in Assembly.Load(assembly).GetReferencedAssemblies())
            if (used.Version == typeof(TypeNames).Assembly.GetName().Version) Include(used.Name!);
    }

    /// <summary>Made anew when a game's assembly has been loaded since, but not for a library's, which may come in the middle of play.</summary>
    static ILookup<string, Type> Types
    {
        get
        {
            var loaded = AppDomain.CurrentDomain.GetAssemblies();
            var isCurrent = known.Length == loaded.Length || !loaded.Except(known).Any(added => ours.Exists(one => StandsOn(added, one)));
            known = loaded;
            if (types != null && isCurrent) return types;
            ours = Ours(loaded);
            types = ours
                .SelectMany(assembly => assembly.GetTypes())
                .Where(type => type is { IsAbstract: false, IsGenericTypeDefinition: false })
                .ToLookup(type => type.Name);
            return types;
        }
    }

    /// <summary>The engine, and all that stand on it or on one another.</summary>
    static List<Assembly> Ours(Assembly[] loaded)
    {
        var found = new List<Assembly> { typeof(TypeNames).Assembly };
        for (var i = 0; i < found.Count; i++) found.AddRange(loaded.Except(found).Where(other => StandsOn(other, found[i])).ToArray());
        return found;
    }

    static bool StandsOn(Assembly upper, Assembly lower)
    {
        var name = lower.GetName().Name;
        return upper.GetReferencedAssemblies().Any(used => used.Name == name);
    }
}
