namespace Vrex;

/// <summary>State of a card on the table. Only <see cref="IsOpen"/> is saved. There is no card game yet that uses these values.</summary>
public class DataCard : Data
{
    const int SuitsOfOneColor = 2;

    public DataCard(string id, IReference reference) : base(id, reference) { }

    public DataCard(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Whether the card lies face up.</summary>
    [Saved] public bool IsOpen { get; set; }

    /// <summary>Whether the card lies on a foundation, where finished suits are collected.</summary>
    public bool InHouse { get; set; }

    /// <summary>Whether the card is still in the deck.</summary>
    public bool InDeck { get; set; }

    /// <summary>Whether the card is the uppermost of its column.</summary>
    public bool IsOnTop { get; set; }

    /// <summary>Place of the card in its column.</summary>
    public int NumberInColmn { get; set; }

    /// <summary>Whether the card has the colour of the first two suits.</summary>
    public bool Color => Reference is { Suit: < SuitsOfOneColor };

    public override ReferenceCard? Reference => (ReferenceCard?)base.Reference;
}

/// <summary>State of all cards on the table.</summary>
public class DataCards : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Cards;

    /// <summary>One of the cards, chosen at random. Null if there are none.</summary>
    public DataCard? Random => Items.GetAtRandom() as DataCard;

    public override Data Create(IReference record) => new DataCard(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataCard(dictionary);
}
