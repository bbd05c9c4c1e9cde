namespace Vrex;

/// <summary>The dash, which is the same for every hero.</summary>
public class ReferencePlayerHero : Reference
{
    public Settings settings = new();
    public float jumpSpeed, jumpMovementDuration;

    public ReferencePlayerHero() => type = ReferenceType.Players;

    public override Dictionary<string, object?> Serialize() =>
        new(base.Serialize()) { ["jumpSpeed"] = jumpSpeed, ["jumpMovementDuration"] = jumpMovementDuration };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        jumpSpeed = dictionary.Extract<float>("jumpSpeed");
        jumpMovementDuration = dictionary.Extract<float>("jumpMovementDuration");
    }
}

public class ReferencePlayersHero : ReferenceList<ReferencePlayerHero>;
