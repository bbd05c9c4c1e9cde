using System.Numerics;

namespace Engine;

/// <summary>Light, sky colour and fog of the 3D world. The sun shines along its object's z axis.</summary>
public sealed class Sky : Component
{
    static readonly List<Sky> skies = [];
    static readonly Sky usual = new();
    static readonly Vector3 usualSun = Vector3.Normalize(new(0.6f, -1, 0.5f));

    /// <summary>The sky that was switched on last, or a default one with a clear day if there is none.</summary>
    internal static Sky Current => skies is [.., var last] ? last : usual;

    /// <summary>Colour of the sky overhead. Towards the horizon it changes to the colour of the fog.</summary>
    public Color Color { get; set; } = new(0.4f, 0.72f, 0.98f);

    /// <summary>Red, green and blue of the sunlight. All lights add up, and a sum of 1 shows colours unchanged.</summary>
    public Vector3 SunColor { get; set; } = new(0.82f, 0.7f, 0.48f);

    /// <summary>Red, green and blue of the light from above.</summary>
    public Vector3 SkyLight { get; set; } = new(0.43f, 0.48f, 0.66f);

    /// <summary>Red, green and blue of the light from below.</summary>
    public Vector3 GroundLight { get; set; } = new(0.46f, 0.38f, 0.38f);

    /// <summary>Colour of the fog. Its opacity limits how much the fog can hide.</summary>
    public Color Fog { get; set; } = Color.Clear;

    /// <summary>Distances in metres at which the fog begins, and at which it reaches its full density.</summary>
    public Vector2 FogRange { get; set; } = new(60, 160);

    /// <summary>Distance in metres from the camera up to which shadows are drawn. Smaller values give sharper shadows.</summary>
    public float ShadowRange { get; set; } = 120;

    /// <summary>Direction in which the sunlight travels, with length 1.</summary>
    internal Vector3 SunDirection => this == usual ? usualSun : Transform.Forward;

    protected override void OnEnabled() => skies.Add(this);
    protected override void OnDisabled() => skies.Remove(this);
}
