namespace Vrex.HERO;

/// <summary>Settings for coins and score.</summary>
public class GameSettingsHero
{
    /// <summary>Average seconds before a thrown coin flies to its target, and the factor for its gravity until then.</summary>
    public float timeBeforeCollectEffect = 0.5f, coinGravityScale = 5;

    /// <summary>Fewest and most coins from a chest.</summary>
    public float minCoinsFromChest = 3, maxCoinsFromChest = 3;

    /// <summary>Fewest and most coins from an enemy.</summary>
    public float minCoinsFromEnemy = 1, maxCoinsFromEnemy = 3;

    /// <summary>Points for each metre.</summary>
    public float movementPointsRate = 0.3333f;

    /// <summary>Not used. Meant for generated stages.</summary>
    public float minDistBetweenIslands;

    /// <summary>Not used. Meant for generated stages.</summary>
    public float maxDistBetweenIslands = 5;

    /// <summary>Not used. Meant for generated stages.</summary>
    public float patternGenerationChance = 10;

    public Settings settings = new();

    public Clamper CoinsFromChest => new(minCoinsFromChest, minCoinsFromChest, maxCoinsFromChest);
    public Clamper CoinsFromEnemy => new(minCoinsFromEnemy, minCoinsFromEnemy, maxCoinsFromEnemy);
}
