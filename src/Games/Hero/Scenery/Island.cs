namespace Vrex.HERO;

/// <summary>Floating ground that moves slowly up and down and may show a random decoration.</summary>
public class Island : Land
{
    /// <summary>What an island can carry. Not used by the code.</summary>
    public enum ContentType { None = 0, Coins = 1, Enemy = 2, Chest = 3 }

    const float LongestRest = 2;

    /// <summary>Speed in metres per second, and greatest distance in metres from the initial height. An island without a body doesn't move.</summary>
    public float movementSpeed, maxDeltaPosition;

    /// <summary>Objects of which at most one is shown, chosen at random. All must be inactive in the template.</summary>
    public SceneObject[] decorations = [];

    /// <summary>Not used. Meant for generated stages.</summary>
    public float obstaclesSpawnChance;

    Body2D? body;
    float startYpos;

    /// <summary>Whether a rotating object stands on the island. Such an island doesn't move, because the object would stay behind.</summary>
    bool CarriesWhatTurns => Object.GetBelow<Rotator>() != null || Object.GetBelow<Mill>() != null;

    /// <summary>Shows a random decoration and starts the island's movement.</summary>
    public void Initialize()
    {
        decorations.ElementAtOrDefault(GameRandom.Generator.Next(-1, decorations.Length))?.Active = true;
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

/// <summary>Something to stand on. Needs a collider on the same object.</summary>
public class Land : Component
{
    /// <summary>Width in metres.</summary>
    public float Lenght => Get<Collider2D>()!.Size.X;
}

/// <summary>A row of islands that belong together.</summary>
public class Pattern : Component
{
    public Island LeftIsland { get; set; } = null!;
    public Island RightIsland { get; set; } = null!;

    public float Length => RightIsland.Transform.Position.X - LeftIsland.Transform.Position.X + (LeftIsland.Lenght + RightIsland.Lenght) / 2;
}
