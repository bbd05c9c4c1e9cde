namespace Vrex.YARROWGATE;

/// <summary>One look of the meadow: its ground, its fog, its props, and the season of what grows there.</summary>
public class LevelPreset
{
    public Material material = Material.Default;
    public Color fogColor = Color.White;
    public Template[] randomObjects = [];
    public LevelTheme season = new();

    /// <param name="terrain">The sky and the clouds are found beside it.</param>
    public void Apply(MeshView terrain, LevelResque level)
    {
        var surroundings = terrain.Transform.Parent!.Object;
        surroundings.GetBelow<Sky>()?.Fog = fogColor;
        terrain.Material = material;
        level.SetProps(randomObjects);
        season.ApplyTo(level.Object, surroundings.GetBelow<ParticleEmitter>());
    }
}
