using System.Numerics;

namespace Engine;

/// <summary>The only light of the world, and what is seen where nothing else is. The sun shines along its object's z.</summary>
public sealed class Sky : Component
{
    static readonly List<Sky> skies = [];
    static readonly Sky usual = new();
    static readonly Vector3 usualSun = Vector3.Normalize(new(0.6f, -1, 0.5f));

    /// <summary>The one that was switched on last, or a friendly day.</summary>
    internal static Sky Current => skies is [.., var last] ? last : usual;

    /// <summary>High above; towards the horizon it pales to the colour of the fog.</summary>
    public Color Color { get; set; } = new(0.4f, 0.72f, 0.98f);

    /// <summary>Red, green and blue of the light from the sun, from above and from below. They add up, and 1 shows a colour as it is.</summary>
    public Vector3 SunColor { get; set; } = new(0.82f, 0.7f, 0.48f);
    public Vector3 SkyLight { get; set; } = new(0.43f, 0.48f, 0.66f);
    public Vector3 GroundLight { get; set; } = new(0.46f, 0.38f, 0.38f);

    /// <summary>Its opacity is the most that it hides.</summary>
    public Color Fog { get; set; } = Color.Clear;

    /// <summary>The depth at which the fog begins, and that at which it would hide everything.</summary>
    public Vector2 FogRange { get; set; } = new(60, 160);

    /// <summary>How far from the camera shadows are cast. The less, the sharper they are.</summary>
    public float ShadowRange { get; set; } = 120;

    internal Vector3 SunDirection => this == usual ? usualSun : Transform.Forward;

    protected override void OnEnabled() => skies.Add(this);
    protected override void OnDisabled() => skies.Remove(this);
}
