namespace Vrex.YARROWGATE;

/// <summary>Appearance of a level: its ground, fog, props, and season.</summary>
public class LevelPreset
{
    /// <summary>Material of the ground.</summary>
    public Material material = Material.Default;
    public Color fogColor = Color.White;

    /// <summary>Props that are placed at random.</summary>
    public Template[] randomObjects = [];

    public LevelTheme season = new();

    /// <summary>Gives a level this appearance.</summary>
    /// <param name="terrain">Mesh of the ground. Sky and clouds are looked up beside it.</param>
    public void Apply(MeshView terrain, LevelResque level)
    {
        var surroundings = terrain.Transform.Parent!.Object;
        surroundings.GetBelow<Sky>()?.Fog = fogColor;
        terrain.Material = material;
        level.SetProps(randomObjects);
        season.ApplyTo(level.Object, surroundings.GetBelow<ParticleEmitter>());
    }
}
