using System.Numerics;

namespace Engine;

/// <summary>
/// What an effect of particles looks like. Of a pair of numbers each particle draws its own between the two;
/// a list over life is spread evenly from its first moment to its last. Lengths are canvas units among widgets and metres in the world.
/// </summary>
public sealed class ParticleRecipe
{
    static ParticleRecipe() => Resources.Register([".json"], Read);

    /// <summary>Each particle shows one of them.</summary>
    public Picture[] pictures = [];

    /// <summary>In the world it may be one of these instead: it tumbles, and takes the colour as its team's.</summary>
    public Mesh[] meshes = [];

    /// <summary>So many come at once when a round begins.</summary>
    public int burst;

    /// <summary>So many a second stream out during a round.</summary>
    public float rate;

    /// <summary>Seconds of a round.</summary>
    public float duration = 1;

    /// <summary>One round follows the other until somebody stops the effect.</summary>
    public bool loops;

    /// <summary>Seconds that a particle lives.</summary>
    public Vector2 life = new(1);

    /// <summary>They begin anywhere in a box of this size round the object.</summary>
    public Vector3 area;

    /// <summary>Degrees from the right, against the clock: 90 is up.</summary>
    public float direction = 90;

    /// <summary>Degrees of the fan round that direction into which they fly.</summary>
    public float spread = 360;

    /// <summary>Degrees by which direction and fan lean towards the object's z: at 90 they fly where it looks.</summary>
    public float tilt;

    /// <summary>The fan opens in depth too: it is a cone, and at 360 degrees a ball.</summary>
    public bool deep;

    /// <summary>In the world: what has been sent out does not go along when the object moves.</summary>
    public bool staysBehind;

    /// <summary>In the world: what comes near the eye is drawn smaller, so that no cloud hides the picture.</summary>
    public bool shrinksNearCamera;

    public Vector2 speed;

    /// <summary>How much faster they fall after each second.</summary>
    public float gravity;

    /// <summary>The share of their speed that the air takes in a second, at first.</summary>
    public float drag;

    /// <summary>The width of a picture, or the scale of a mesh.</summary>
    public Vector2 size = new(40);
    public float[] sizeOverLife = [1];
    public Color[] colorOverLife = [Color.White];

    /// <summary>Degrees at the beginning, and those added each second.</summary>
    public Vector2 angle, spin;

    /// <summary>Adds light to what lies behind instead of covering it.</summary>
    public bool additive;

    /// <summary>Seconds from the beginning until the last particle has gone, if it does not loop.</summary>
    public float Length => duration + Math.Max(life.X, life.Y);

    static ParticleRecipe Read(ContentFile file)
    {
        var recipe = ContentData.ReadRecord<ParticleRecipe>(file);
        return recipe.pictures.Length + recipe.meshes.Length > 0 ? recipe : throw new ContentException(new(file.ToString()), "particles need at least one of \"pictures\" or \"meshes\".");
    }
}
