namespace Engine;

/// <summary>Creates one copy of a template: first all objects, then the values that refer to them.</summary>
sealed class TemplateInstantiator
{
    readonly Dictionary<TemplateNode.Source, SceneObject> tops = [];
    readonly List<(SceneObject Top, Action<SceneObject> Fill)> later = [];

    /// <summary>Creates an inactive copy outside the scene.</summary>
    internal SceneObject Make(TemplateNode node)
    {
        var copy = Build(node, node.Placement);
        foreach (var (top, fill) in later)
            try { fill(top); }
            catch (ContentException) { } // reported when the file was loaded
        return copy;
    }

    /// <summary>Postpones setting a value until all objects of the copy exist.</summary>
    /// <param name="source">The file in which the value stands. Paths in it start from the object that the file describes.</param>
    internal void Defer(TemplateNode.Source source, Action<SceneObject> fill) => later.Add((tops[source], fill));

    SceneObject Build(TemplateNode node, Placement placement)
    {
        var made = SceneObject.Unplaced(node.Name);
        made.Tag = node.Tag;
        made.Layer = node.Layer;
        foreach (var source in node.Sources) tops[source] = made;
        placement.Apply(made.Transform);
        (made.Transform.Upright, made.Transform.Wide) = node.Variants;
        foreach (var plan in node.Components) made.Attach(plan.Make(this));
        foreach (var child in node.Children)
            if (child.Copies == null) BuildBelow(made, child, child.Placement);
            else foreach (var copy in child.Copies) BuildBelow(made, child, child.Placement.Moved(copy));
        return made;
    }

    void BuildBelow(SceneObject parent, TemplateNode node, Placement placement)
    {
        var child = Build(node, placement);
        child.Place(parent.Transform);
        child.Active = node.IsActive;
    }
}
