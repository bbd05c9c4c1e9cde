using System.Numerics;

namespace Engine;

/// <summary>
/// Settings of a particle effect, from a content file. Where there is a pair of numbers, each particle gets a random
/// one between the two. Lists "over life" are spread evenly from a particle's beginning to its end. Lengths are canvas
/// units among widgets and metres in the 3D world.
/// </summary>
public sealed class ParticleRecipe
{
    static ParticleRecipe() => Resources.Register([".json"], Read);

    /// <summary>Pictures of which each particle shows a random one.</summary>
    public Picture[] pictures = [];

    /// <summary>Meshes that particles can show instead of pictures, only in the 3D world. They tumble, and take the particle's colour as team colour.</summary>
    public Mesh[] meshes = [];

    /// <summary>Number of particles emitted at once when a round begins.</summary>
    public int burst;

    /// <summary>Particles emitted in a second during a round.</summary>
    public float rate;

    /// <summary>Length of a round in seconds.</summary>
    public float duration = 1;

    /// <summary>Whether rounds repeat until the effect is stopped.</summary>
    public bool loops;

    /// <summary>Lifetime of a particle in seconds, from least to most.</summary>
    public Vector2 life = new(1);

    /// <summary>Size of the box around the object in which particles appear.</summary>
    public Vector3 area;

    /// <summary>Direction in which particles fly, in degrees counter-clockwise from the right: 90 is up.</summary>
    public float direction = 90;

    /// <summary>Angle in degrees around <see cref="direction"/> over which particles spread out.</summary>
    public float spread = 360;

    /// <summary>Degrees by which the direction leans towards the object's z axis. At 90 particles fly forwards.</summary>
    public float tilt;

    /// <summary>Whether particles spread out in depth, too: in a cone, or at 360 degrees in all directions.</summary>
    public bool deep;

    /// <summary>Whether emitted particles stay where they are when the object moves. Only in the 3D world.</summary>
    public bool staysBehind;

    /// <summary>Whether particles near the camera are drawn smaller, so that they do not hide the view. Only in the 3D world.</summary>
    public bool shrinksNearCamera;

    /// <summary>Speed at the beginning, in lengths a second, from least to most.</summary>
    public Vector2 speed;

    /// <summary>Acceleration downwards, in lengths per second squared. Negative lets particles rise.</summary>
    public float gravity;

    /// <summary>How quickly the speed fades, as a rate per second; 0 for no drag.</summary>
    public float drag;

    /// <summary>Width of a picture or scale of a mesh, from least to most.</summary>
    public Vector2 size = new(40);

    /// <summary>Factors on the size over a particle's life.</summary>
    public float[] sizeOverLife = [1];

    /// <summary>Tints of the picture over a particle's life. White leaves the picture unchanged.</summary>
    public Color[] colorOverLife = [Color.White];

    /// <summary>Rotation at the beginning in degrees, and rotation speed in degrees a second, each from least to most.</summary>
    public Vector2 angle, spin;

    /// <summary>Whether particles add their light to what lies behind instead of covering it.</summary>
    public bool additive;

    /// <summary>Seconds from the start until the last particle has disappeared, for effects that do not loop.</summary>
    public float Length => duration + Math.Max(life.X, life.Y);

    static ParticleRecipe Read(ContentFile file)
    {
        var recipe = ContentData.ReadRecord<ParticleRecipe>(file);
        return recipe.pictures.Length + recipe.meshes.Length > 0 ? recipe : throw new ContentException(new(file.ToString()), "particles need at least one of \"pictures\" or \"meshes\".");
    }
}
