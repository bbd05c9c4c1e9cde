namespace Vrex;

/// <summary>Configuration of a playing card.</summary>
public class ReferenceCard : Reference
{
    /// <summary>Suit of the card. Suits 0 and 1 have one colour, all others the other colour.</summary>
    [Saved] public int Suit { get; set; }

    [Saved("value")] public int CardValue { get; set; } = 1;

    public ReferenceCard() => type = ReferenceType.Cards;
}

/// <summary>Configuration of all cards.</summary>
public class ReferenceCards : ReferenceList<ReferenceCard>
{
    /// <summary>Replaces all records of the collection.</summary>
    public void SetList(List<ReferenceCard> list) => Save([.. list]);
}
