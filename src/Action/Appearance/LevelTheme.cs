namespace Vrex;

/// <summary>Look of a level, such as a season.</summary>
public class LevelTheme
{
    /// <summary>Materials of the level's objects, by their tags.</summary>
    public Dictionary<string, Material> materials = [];

    /// <summary>Meshes of the level's objects, by their tags.</summary>
    public Dictionary<string, Mesh> meshes = [];

    /// <summary>Particles that fall from the sky; null if there are none.</summary>
    public ParticleRecipe? weather;

    /// <summary>Changes the materials and meshes of a level, also of objects that appear later, and starts or stops its weather.</summary>
    public void ApplyTo(SceneObject level, ParticleEmitter? clouds)
    {
        foreach (var view in level.GetAllBelow<MeshView>(evenInactive: true))
        {
            if (materials.TryGetValue(view.Object.Tag, out var material)) view.Material = material;
            if (meshes.TryGetValue(view.Object.Tag, out var mesh)) view.Mesh = mesh;
        }
        if (clouds == null) return;
        clouds.Enabled = weather != null;
        clouds.Recipe = weather;
        if (weather != null) clouds.Play();
    }
}
