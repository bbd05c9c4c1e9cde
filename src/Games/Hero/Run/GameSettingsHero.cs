namespace Vrex.HERO;

/// <summary>What things pay, and how points are counted.</summary>
public class GameSettingsHero
{
    public float timeBeforeCollectEffect = 0.5f, coinGravityScale = 5;
    public float minCoinsFromChest = 3, maxCoinsFromChest = 3;
    public float minCoinsFromEnemy = 1, maxCoinsFromEnemy = 3;

    /// <summary>Points for each metre.</summary>
    public float movementPointsRate = 0.3333f;

    /// <summary>For a generator of endless islands; the drawn stages have no use for them.</summary>
    public float minDistBetweenIslands, maxDistBetweenIslands = 5, patternGenerationChance = 10;

    public Settings settings = new();

    public Clamper CoinsFromChest => new(minCoinsFromChest, minCoinsFromChest, maxCoinsFromChest);
    public Clamper CoinsFromEnemy => new(minCoinsFromEnemy, minCoinsFromEnemy, maxCoinsFromEnemy);
}
