namespace Vrex;

/// <summary>Configuration of the dash, the same for all heroes.</summary>
public class ReferencePlayerHero : Reference
{
    public Settings settings = new();
    [Saved] public float jumpSpeed, jumpMovementDuration;

    public ReferencePlayerHero() => type = ReferenceType.Players;
}

public class ReferencePlayersHero : ReferenceList<ReferencePlayerHero>;
