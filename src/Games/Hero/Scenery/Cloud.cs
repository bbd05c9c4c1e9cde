namespace Vrex.HERO;

/// <summary>
/// Distant scenery with parallax: it moves along with the camera, but more slowly. What leaves the picture on one side returns on the
/// other, so that a few objects are enough for every stage.
/// </summary>
public class Cloud : DescribedBehaviour
{
    /// <summary>Metres to each side of the camera at which an object moves to the opposite side. Lies outside the widest window.</summary>
    const float Reach = 48;

    /// <summary>Seconds in which the object covers two thirds of the way back to its usual height after the camera has moved up or down.</summary>
    const float Settling = 4;

    /// <summary>Types of distant scenery.</summary>
    public enum ParalaxObjectType { Cloud = 0, Island = 1, Rock = 2, Mountain = 3, MountainBig = 4 }

    public Picture[] Sprites { get; set; } = [];
    public ParalaxObjectType Type { get; set; }

    /// <summary>Share of the camera's speed at normal size, 0 to 1. Replaced by the scene's setting for the type, if there is one.</summary>
    public float speedAmplifier;

    Vector3 lastEye;
    float sunk;

    /// <summary>Share of the camera's speed at which this object moves. Smaller objects move along faster, so they seem further away.</summary>
    public float SpeedCoefficent { get; private set; }

    static Vector3 Eye => CameraController?.TransformCamera.Position ?? default;

    public void SetRandomSprite() => Get<Sprite>()?.Picture = Sprites.RandomElement();

    protected override void OnFirstFrame()
    {
        SetRandomSprite();
        speedAmplifier = GameData.Instance?.Paralax.ShareOf(Type) ?? speedAmplifier;
        var scale = Transform.LocalScale.Y;
        SpeedCoefficent = scale == 0 ? 0 : speedAmplifier / scale;
        lastEye = Eye;
    }

    protected override void OnFrame()
    {
        var lag = (Eye - lastEye) * (1 - SpeedCoefficent);
        var sinking = Type is ParalaxObjectType.Mountain or ParalaxObjectType.MountainBig ? 0 : lag.Y - sunk * Clock.Delta / Settling;
        var place = Transform.LocalPosition;
        Transform.LocalPosition = new(MathF.IEEERemainder(place.X - lag.X, 2 * Reach), place.Y - sinking, place.Z);
        lastEye = Eye;
        sunk += sinking;
    }
}

/// <summary>Settings for the size and speed of distant scenery. Speeds are shares of the camera's speed.</summary>
public class ParalaxObjectsData
{
    public float MinCloudSizeAmplifier { get; set; } = 1;
    public float MaxCloudSizeAmplifier { get; set; } = 1;
    public float MinIslandSizeAmplifier { get; set; } = 1;
    public float MaxIslandSizeAmplifier { get; set; } = 1;

    /// <summary>Not used, since rocks keep their size.</summary>
    public float MinRockSizeAmplifier { get; set; } = 1;

    /// <summary>Not used, since rocks keep their size.</summary>
    public float MaxRockSizeAmplifier { get; set; } = 1;
    public float CloudSpeedCoefficent { get; set; }
    public float IslandSpeedCoefficent { get; set; }
    public float RockSpeedCoefficent { get; set; }
    public float MountainSpeedCoefficent { get; set; }
    public float MountainBigSpeedCoefficent { get; set; }

    /// <summary>Returns the speed setting for a type of scenery, or null for an unknown type.</summary>
    public float? ShareOf(Cloud.ParalaxObjectType type) => type switch
    {
        Cloud.ParalaxObjectType.Cloud => CloudSpeedCoefficent,
        Cloud.ParalaxObjectType.Island => IslandSpeedCoefficent,
        Cloud.ParalaxObjectType.Rock => RockSpeedCoefficent,
        Cloud.ParalaxObjectType.Mountain => MountainSpeedCoefficent,
        Cloud.ParalaxObjectType.MountainBig => MountainBigSpeedCoefficent,
        _ => null,
    };
}

/// <summary>Scatters clouds and distant islands once at the start, each with a random size.</summary>
public class StartingCloudsRandomiser : Component
{
    const float CloudDepth = 25, IslandDepth = 15;

    static readonly Vector2 least = new(-15, -3), most = new(45, 10);

    /// <summary>The objects to scatter. If empty, all below this object are.</summary>
    public Cloud[] Clouds { get; set; } = [];

    ParalaxObjectsData sizes = new();

    public void SetParalaxObjectsData() => sizes = GameData.Instance?.Paralax ?? sizes;

    protected override void OnFirstFrame()
    {
        SetParalaxObjectsData();
        foreach (var far in Clouds.Length > 0 ? Clouds : [.. Object.GetAllBelow<Cloud>()])
            if (far.Type == Cloud.ParalaxObjectType.Cloud) Scatter(far.Transform, CloudDepth, RandomBetween(sizes.MinCloudSizeAmplifier, sizes.MaxCloudSizeAmplifier));
            else if (far.Type == Cloud.ParalaxObjectType.Island) Scatter(far.Transform, IslandDepth, RandomBetween(sizes.MinIslandSizeAmplifier, sizes.MaxIslandSizeAmplifier));
    }

    static void Scatter(Transform far, float depth, float size)
    {
        far.LocalPosition += new Vector3(RandomBetween(least.X, most.X), RandomBetween(least.Y, most.Y), depth);
        far.LocalScale *= size;
    }
}
