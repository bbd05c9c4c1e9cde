namespace Vrex.HERO;

/// <summary>Ground that floats: it rises and sinks a little, and may show one of its decorations.</summary>
public class Island : Land
{
    public enum ContentType { None = 0, Coins = 1, Enemy = 2, Chest = 3 }

    const float LongestRest = 2;

    /// <summary>Metres a second, and metres above and below its first place. Without a body it stands still.</summary>
    public float movementSpeed, maxDeltaPosition;

    /// <summary>All are off in the template.</summary>
    public SceneObject[] decorations = [];

    /// <summary>For a generator of endless islands; the drawn stages have no use for it.</summary>
    public float obstaclesSpawnChance;

    Body2D? body;
    float startYpos;

    /// <summary>What turns on a moving island would leave its axle.</summary>
    bool CarriesWhatTurns => Object.GetBelow<Rotator>() != null || Object.GetBelow<Mill>() != null;

    public void Initialize()
    {
        decorations.ElementAtOrDefault(GameRandom.Source.Next(-1, decorations.Length))?.Active = true;
        StartRoutine(StartFlying());
    }

    public void Accelerate(bool up) => body?.Velocity = new(0, up ? movementSpeed : -movementSpeed);

    protected override void OnFirstFrame()
    {
        body = Get<Body2D>();
        startYpos = Transform.Position.Y;
        Initialize();
    }

    protected override void OnPhysics()
    {
        var drift = Transform.Position.Y - startYpos;
        if (Math.Abs(drift) > maxDeltaPosition) Accelerate(up: drift < 0);
    }

    IEnumerator<Wait> StartFlying()
    {
        yield return Wait.FrameEnd;
        if (CarriesWhatTurns) yield break;
        var rest = RandomBetween(0, LongestRest);
        yield return Wait.Seconds(rest);
        Accelerate(up: rest > LongestRest / 2);
    }
}

/// <summary>Something to stand on, with a box on its own object.</summary>
public class Land : Component
{
    public float Lenght => Get<Collider2D>()!.Size.X;
}

/// <summary>A row of islands that belong together.</summary>
public class Pattern : Component
{
    public Island LeftIsland { get; set; } = null!;
    public Island RightIsland { get; set; } = null!;

    public float Length => RightIsland.Transform.Position.X - LeftIsland.Transform.Position.X + (LeftIsland.Lenght + RightIsland.Lenght) / 2;
}
