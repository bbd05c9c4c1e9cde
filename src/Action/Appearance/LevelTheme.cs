namespace Vrex;

/// <summary>One look of a level, such as a season.</summary>
public class LevelTheme
{
    /// <summary>What the things with these tags wear, and what stands in their place.</summary>
    public Dictionary<string, Material> materials = [];
    public Dictionary<string, Mesh> meshes = [];

    /// <summary>What falls from the sky, if anything.</summary>
    public ParticleRecipe? weather;

    public void ApplyTo(SceneObject level, ParticleEmitter? clouds)
    {
        foreach (var view in level.GetAllBelow<MeshView>())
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
