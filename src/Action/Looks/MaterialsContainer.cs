namespace Vrex;

/// <summary>Knows the meshes of a model and the coats that they first wore, without shadows, particles and what is tagged to be left out.</summary>
public class MaterialsContainer : Component
{
    public string ignoreTag = "IgnoreMaterials";
    public List<MeshView> renderers = [];

    public List<MeshView> Renderers => renderers.Count > 0 ? renderers : renderers = Object.GetAllBelow<MeshView>(evenInactive: true).FindAll(Counts);
    public List<Coat> Materials => field ??= Renderers.ConvertAll(view => view.Coat);
    public Dictionary<MeshView, Coat> MaterialsDict => field ??= Renderers.ToDictionary(view => view, view => view.Coat);

    bool Counts(MeshView view) => !view.Object.Name.Contains("hadow") && view.Object.Tag != ignoreTag && view.Get<Emitter>() == null;
}
