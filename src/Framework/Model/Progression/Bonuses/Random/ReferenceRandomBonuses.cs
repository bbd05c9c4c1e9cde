namespace Vrex;

/// <summary>All offers that show up by chance, and when they do.</summary>
public class ReferenceRandomBonuses : ReferenceList<ReferenceRandomBonus>
{
    /// <summary>The shortest and the longest pause between two offers, in seconds.</summary>
    public Clamper period = new(0, 90, 120);

    /// <summary>How long an offer stays once the player has seen it.</summary>
    public RequirementTimeResource timeBonus = new();
}
