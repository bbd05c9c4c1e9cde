namespace Vrex;

/// <summary>Gives each part of a character a random mesh, and all parts materials with the same random number.</summary>
public class Customization : Component
{
    /// <summary>Parts of the character.</summary>
    public CustomizeSkin[] skin = [];

    /// <summary>Number of materials for each mesh.</summary>
    public int materialVariants = 10;
    public string meshesPath = "Custom/Meshes/", materialsPath = "Custom/Materials/";

    protected override void OnFirstFrame()
    {
        var material = GameRandom.Generator.Next(materialVariants) + 1;
        foreach (var part in skin) part.Apply(material, meshesPath, materialsPath);
    }
}

/// <summary>Part of a character with several meshes and materials. Its third mesh is "head_03", and the seventh material for that mesh "head3_7".</summary>
public class CustomizeSkin
{
    /// <summary>Start of the file names of the part's meshes and materials.</summary>
    public string resourceMesh = "head", resourceMaterial = "head";
    public MeshView? skin;

    /// <summary>Number of meshes from which the part gets one.</summary>
    public int meshVariants;

    public void Apply(int material, string meshesPath, string materialsPath)
    {
        var variant = GameRandom.Generator.Next(meshVariants) + 1;
        skin?.Mesh = Resources.Load<Mesh>($"{meshesPath}{resourceMesh}_{variant:00}");
        skin?.Material = Resources.Load<Material>($"{materialsPath}{resourceMaterial}{variant}_{material}") ?? Material.Default;
    }
}
