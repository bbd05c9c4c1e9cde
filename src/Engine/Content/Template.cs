using System.Text.Json;

namespace Engine;

/// <summary>Prefab: a tree of objects described in a content file, of which copies can be created in the scene.</summary>
public sealed class Template
{
    Template(TemplateNode root) => Root = root;

    public string Name => Root.Name;

    /// <summary>Whether all templates that this one uses could be read.</summary>
    internal bool IsComplete => Root.Sources[^1].IsComplete;
    internal TemplateNode Root { get; }

    internal static Template Read(ContentFile file)
    {
        var node = TemplateNode.Read(ContentReader.Parse(file), new(file.ToString()), new(), System.IO.Path.GetFileName(file.Path));
        node.Check();
        return new(node);
    }

    /// <summary>
    /// Routine that loads a large template without a long frame: first the templates
    /// that its children use, one per frame, then the template itself.
    /// </summary>
    public static IEnumerable<Wait> Preload(string path)
    {
        foreach (var part in UsedByChildren(path).Append(path))
        {
            Resources.Load<Template>(part);
            yield return Wait.NextFrame;
        }
    }

    /// <summary>Returns the paths of the templates that a file's children use. Returns none for a broken file, whose error is logged when it is loaded.</summary>
    static string[] UsedByChildren(string path)
    {
        try
        {
            if (Resources.FileOf<Template>(path) is not { } file || !ContentReader.Parse(file).TryGetProperty("children", out var children)) return [];
            return [.. children.EnumerateArray().Select(child => child.TryGetProperty("use", out var use) ? use.ToString() : null).OfType<string>().Distinct()];
        }
        catch (Exception error) when (error is ContentException or JsonException or InvalidOperationException) { return []; }
    }

    /// <summary>Creates a copy below a parent, or as a root object. The copy is complete when this returns.</summary>
    public SceneObject Create(Transform? parent = null)
    {
        var copy = new TemplateInstantiator().Make(Root);
        copy.Place(parent);
        copy.Active = Root.IsActive;
        return copy;
    }

    /// <summary>Creates the objects of a scene file as root objects. All of them exist before the first one becomes active.</summary>
    internal void CreateChildren()
    {
        var holder = new TemplateInstantiator().Make(Root);
        var tops = holder.Transform.Children.Select(child => (child.Object, child.Object.Active)).ToArray();
        foreach (var (top, _) in tops)
        {
            top.Active = false;
            top.Transform.SetParent(null, stay: false);
        }
        foreach (var (top, isActive) in tops) top.Active = isActive;
    }
}
