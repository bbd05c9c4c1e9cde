using System.Text.Json;

namespace Engine;

/// <summary>A component of a template: its type and the values that content files give its properties.</summary>
sealed class ComponentTemplate(Type type)
{
    readonly Dictionary<string, Value> values = [];

    internal Type Type => type;

    /// <summary>
    /// A value from a content file. Unchangeable values are read once and shared by all
    /// copies. Others are read again for each copy, after all its objects exist.
    /// </summary>
    sealed record Value(Member Member, JsonElement Json, SourceLocation Place, TemplateNode.Source Source, object? Shared, bool IsShared);

    /// <summary>Adds the values of a JSON object, replacing earlier ones with the same names.</summary>
    internal void ApplyJson(JsonElement json, SourceLocation sourceLocation, TemplateNode.Source source)
    {
        foreach (var entry in json.EnumerateObject())
            try
            {
                var at = sourceLocation.Property(entry.Name);
                var member = Member.Find(type, entry.Name, sourceLocation);
                var isShared = ContentReader.IsShared(member.Type);
                var value = isShared ? ContentReader.Read(entry.Value, member.Type, at, static (_, _, _) => null) : null;
                values[entry.Name] = new(member, entry.Value, at, source, value, isShared);
            }
            catch (ContentException error) { ContentReader.Report(error); }
    }

    internal ComponentTemplate Copy()
    {
        var copy = new ComponentTemplate(type);
        foreach (var (name, value) in values) copy.values[name] = value;
        return copy;
    }

    /// <summary>Creates the component and sets its shared values. The other values are set later, when all objects of the copy exist.</summary>
    internal Component Make(TemplateInstantiator copy)
    {
        var component = (Component)Activator.CreateInstance(type)!;
        foreach (var value in values.Values)
            if (value.IsShared) value.Member.Set(component, value.Shared);
            else copy.Defer(value.Source, top => value.Member.Set(component, ContentReader.Read(value.Json, value.Member.Type, value.Place, Finder(top))));
        return component;
    }

    /// <summary>Reads the values that are not shared once, to report mistakes when the file is loaded.</summary>
    internal void Check(TemplateNode top, TemplateNode.Source source)
    {
        foreach (var value in values.Values)
            if (!value.IsShared && value.Source == source)
                try { ContentReader.Read(value.Json, value.Member.Type, value.Place, Checker(top)); }
                catch (ContentException error) { ContentReader.Report(error); }
    }

    /// <summary>Returns a function that finds objects and components in a copy by their path.</summary>
    static FindInFile Finder(SceneObject top) => (path, wanted, sourceLocation) =>
    {
        var found = top.Find(path) ?? throw new ContentException(sourceLocation, $"there is no object \"{path}\".");
        if (wanted == typeof(SceneObject)) return found;
        if (wanted == typeof(Transform)) return found.Transform;
        return found.Components.FirstOrDefault(wanted.IsInstanceOfType) ?? throw new ContentException(sourceLocation, $"\"{path}\" has no {wanted.Name}.");
    };

    /// <summary>Returns a function that only checks whether an object or component exists in the template.</summary>
    static FindInFile Checker(TemplateNode top) => (path, wanted, sourceLocation) =>
    {
        var found = top.Find(path) ?? throw new ContentException(sourceLocation, $"there is no object \"{path}\".");
        if (wanted != typeof(SceneObject) && wanted != typeof(Transform) && !found.Components.Exists(plan => plan.Type.IsAssignableTo(wanted)))
            throw new ContentException(sourceLocation, $"\"{path}\" has no {wanted.Name}.");
        return null;
    };
}
