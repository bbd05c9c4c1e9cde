using System.Reflection;

namespace Engine;

/// <summary>Finds classes by the names that content files use.</summary>
static class TypeNames
{
    static ILookup<string, Type>? types;
    static Assembly[] known = [];
    static List<Assembly> ours = [];

    /// <summary>Returns the class with this name. If several games have a class of the name, it can be preceded by its namespace.</summary>
    /// <param name="family">Class or interface that the result must extend or implement.</param>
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

    /// <summary>Loads the project's assemblies that an assembly refers to. Content files can name classes in them that no code has used yet.</summary>
    internal static void Include(string assembly)
    {
        foreach (var used in Assembly.Load(assembly).GetReferencedAssemblies())
            if (used.Version == typeof(TypeNames).Assembly.GetName().Version) Include(used.Name!);
    }

    /// <summary>All classes by name. Renewed after an assembly of the project was loaded, but not for other libraries, which can be loaded during play.</summary>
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

    /// <summary>Returns the engine's assembly and all loaded ones that refer to it, directly or indirectly.</summary>
    static List<Assembly> Ours(Assembly[] loaded)
    {
        var found = new List<Assembly> { typeof(TypeNames).Assembly };
        for (var i = 0; i < found.Count; i++) found.AddRange(loaded.Except(found).Where(other => StandsOn(other, found[i])).ToArray());
        return found;
    }

    /// <summary>Whether one assembly refers to another.</summary>
    static bool StandsOn(Assembly upper, Assembly lower)
    {
        var name = lower.GetName().Name;
        return upper.GetReferencedAssemblies().Any(used => used.Name == name);
    }
}
