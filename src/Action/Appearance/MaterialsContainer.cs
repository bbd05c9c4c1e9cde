namespace Vrex;

/// <summary>Knows the meshes of a model and the coats that they first wore, without shadows, particles and what is tagged to be left out.</summary>
public class MaterialsContainer : Component
{
    public string ignoreTag = "IgnoreMaterials";
    public List<MeshView> renderers = [];

    public List<MeshView> Renderers => renderers.Count > 0 ? renderers : renderers = Object.GetAllBelow<MeshView>(evenInactive: true).FindAll(Counts);
    public List<Material> Materials => field ??= Renderers.ConvertAll(view => view.Material);
    public Dictionary<MeshView, Material> MaterialsDict => field ??= Renderers.ToDictionary(view => view, view => view.Material);

    bool Counts(MeshView view) => !view.Object.Name.Contains("hadow") && view.Object.Tag != ignoreTag && view.Get<ParticleEmitter>() == null;
}
