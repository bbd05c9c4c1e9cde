namespace Vrex;

/// <summary>The dash, which is the same for every hero.</summary>
public class ReferencePlayerHero : Reference
{
    public Settings settings = new();
    [Saved] public float jumpSpeed, jumpMovementDuration;

    public ReferencePlayerHero() => type = ReferenceType.Players;
}

public class ReferencePlayersHero : ReferenceList<ReferencePlayerHero>;
