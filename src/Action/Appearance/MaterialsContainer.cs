namespace Vrex;

/// <summary>Lists the meshes of a model and their original materials. Shadows, particles and objects with the ignored tag are left out.</summary>
public class MaterialsContainer : Component
{
    /// <summary>Tag of the objects that are left out.</summary>
    public string ignoreTag = "IgnoreMaterials";
    public List<MeshView> renderers = [];

    public List<MeshView> Renderers => renderers.Count > 0 ? renderers : renderers = Object.GetAllBelow<MeshView>(evenInactive: true).FindAll(Counts);
    public List<Material> Materials => field ??= Renderers.ConvertAll(view => view.Material);

    /// <summary>Original material of each mesh.</summary>
    public Dictionary<MeshView, Material> MaterialsDict => field ??= Renderers.ToDictionary(view => view, view => view.Material);

    bool Counts(MeshView view) => !view.Object.Name.Contains("hadow") && view.Object.Tag != ignoreTag && view.Get<ParticleEmitter>() == null;
}
