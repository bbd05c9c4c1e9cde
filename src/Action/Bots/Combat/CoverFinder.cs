namespace Vrex.BOTS;

/// <summary>Finds a place behind a hideout, a wall or a crate.</summary>
static class CoverFinder
{
    const float Ring = 2, Shoulder = 0.5f;
    const int Rings = 4;

    /// <summary>Directions in which cover is looked for, in degrees from straight away from the enemy. Nobody hides by running towards the enemy.</summary>
    static readonly float[] bearings = [0, 30, -30, 60, -60, 90, -90, 115, -115];

    /// <summary>Returns the nearest place at which the enemy sees neither shoulder of the bot; null if there is none.</summary>
    /// <param name="beyond">Metres that the place must at least be away.</param>
    public static Vector3? Find(Vector3 place, EnemyTarget enemyTarget, BotPerception botPerception, float beyond = 0)
    {
        var away = PlanarMath.Direction(place - enemyTarget.Position);
        var shoulder = PlanarMath.Rotate(away, 90) * Shoulder;
        for (var ring = 1; ring <= Rings; ring++)
            foreach (var bearing in bearings)
                if (Standable(place + PlanarMath.Rotate(away, bearing) * (beyond + ring * Ring)) is { } spot
                    && !botPerception.HasLineOfSight(spot + shoulder, enemyTarget.Chest) && !botPerception.HasLineOfSight(spot - shoulder, enemyTarget.Chest)) return spot;
        return null;
    }

    static Vector3? Standable(Vector3 spot) => NavigationArea.Current is { } ground ? ground.Nearest(spot, Ring / 2) : spot;
}
