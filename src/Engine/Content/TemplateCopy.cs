namespace Engine;

/// <summary>Makes one copy of a template: first all objects, then the fields that name some of them.</summary>
sealed class TemplateCopy
{
    readonly Dictionary<TemplateNode.Source, SceneObject> tops = [];
    readonly List<(SceneObject Top, Action<SceneObject> Fill)> later = [];

    internal SceneObject Make(TemplateNode node)
    {
        var copy = Build(node);
        foreach (var (top, fill) in later)
            try { fill(top); }
            catch (ContentException) { } // reported when the file was loaded
        return copy;
    }

    internal void Later(TemplateNode.Source source, Action<SceneObject> fill) => later.Add((tops[source], fill));

    SceneObject Build(TemplateNode node)
    {
        var made = SceneObject.Unplaced(node.Name);
        (made.Tag, made.Layer) = (node.Tag, node.Layer);
        foreach (var source in node.Sources) tops[source] = made;
        node.Placement.Apply(made.Transform);
        foreach (var plan in node.Components) made.Attach(plan.Make(this));
        foreach (var childNode in node.Children)
        {
            var child = Build(childNode);
            child.Place(made.Transform);
            child.Active = childNode.IsActive;
        }
        return made;
    }
}
