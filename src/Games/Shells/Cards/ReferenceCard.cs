namespace Vrex;

/// <summary>One playing card.</summary>
public class ReferenceCard : Reference
{
    /// <summary>0 and 1 are of one colour, all others of the other.</summary>
    [Saved] public int suit;
    [Saved("value")] public int cardValue = 1;

    public ReferenceCard() => type = ReferenceType.Cards;

    public int Suit { get => suit; set => suit = value; }
    public int CardValue => cardValue;
}

/// <summary>The cards that there are.</summary>
public class ReferenceCards : ReferenceList<ReferenceCard>
{
    public void SetList(List<ReferenceCard> list) => Save([.. list]);
}
