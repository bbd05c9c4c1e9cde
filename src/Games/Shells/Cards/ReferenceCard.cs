namespace Vrex;

/// <summary>One playing card.</summary>
public class ReferenceCard : Reference
{
    /// <summary>0 and 1 are of one colour, all others of the other.</summary>
    public int suit;
    public int cardValue = 1;

    public ReferenceCard() => type = ReferenceType.Cards;

    public int Suit { get => suit; set => suit = value; }
    public int CardValue => cardValue;

    public override Dictionary<string, object?> Serialize() => new(base.Serialize()) { ["suit"] = suit, ["value"] = cardValue };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        (suit, cardValue) = (dictionary.Extract<int>("suit"), dictionary.Extract<int>("value"));
    }
}

/// <summary>The cards that there are.</summary>
public class ReferenceCards : ReferenceList<ReferenceCard>
{
    public void SetList(List<ReferenceCard> list) => Save([.. list]);
}
