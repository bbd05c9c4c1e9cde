namespace Vrex;

/// <summary>One playing card.</summary>
public class ReferenceCard : Reference
{
    /// <summary>0 and 1 are of one colour, all others of the other.</summary>
    [Saved] public int Suit { get; set; }
    [Saved("value")] public int CardValue { get; set; } = 1;

    public ReferenceCard() => type = ReferenceType.Cards;
}

/// <summary>The cards that there are.</summary>
public class ReferenceCards : ReferenceList<ReferenceCard>
{
    public void SetList(List<ReferenceCard> list) => Save([.. list]);
}
