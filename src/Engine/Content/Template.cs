using System.Text.Json;

namespace Engine;

/// <summary>An authored tree of objects, read from a content file, of which any number of copies can be made.</summary>
public sealed class Template
{
    Template(TemplateNode root) => Root = root;

    public string Name => Root.Name;
    internal TemplateNode Root { get; }

    internal static Template Read(ContentFile file)
    {
        var node = TemplateNode.Read(ContentReader.Parse(file), new(file.ToString()), new(), System.IO.Path.GetFileName(file.Path));
        node.Check();
        return new(node);
    }

    /// <summary>For a routine: reads what the children of a large file use, one in each frame, and then the file.</summary>
    public static IEnumerable<Wait> Preload(string path)
    {
        foreach (var part in UsedByChildren(path).Append(path))
        {
            Resources.Load<Template>(part);
            yield return Wait.NextFrame;
        }
    }

    /// <summary>A file that is broken has none: that is reported when it is read.</summary>
    static string[] UsedByChildren(string path)
    {
        try
        {
            if (Resources.FileOf<Template>(path) is not { } file || !ContentReader.Parse(file).TryGetProperty("children", out var children)) return [];
            return [.. children.EnumerateArray().Select(child => child.TryGetProperty("use", out var use) ? use.ToString() : null).OfType<string>().Distinct()];
        }
        catch (Exception error) when (error is ContentException or JsonException or InvalidOperationException) { return []; }
    }

    /// <summary>A copy below the parent, or at the top of the scene. It is complete and created when this returns.</summary>
    public SceneObject Create(Transform? parent = null)
    {
        var copy = new TemplateInstantiator().Make(Root);
        copy.Place(parent);
        copy.Active = Root.IsActive;
        return copy;
    }

    /// <summary>The file as a scene: its first level of objects at the top. All are there before the first is created.</summary>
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
