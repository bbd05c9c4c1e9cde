namespace Vrex;

/// <summary>How one card lies on the table. Only whether it is open is saved.</summary>
public class DataCard : Data
{
    const int SuitsOfOneColor = 2;

    public DataCard(string id, IReference reference) : base(id, reference) { }

    public DataCard(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    [Saved] public bool IsOpen { get; set; }
    public bool InHouse { get; set; }
    public bool InDeck { get; set; }

    /// <summary>Of its column.</summary>
    public bool IsOnTop { get; set; }
    public int NumberInColmn { get; set; }

    /// <summary>Whether it has the colour of the first two suits.</summary>
    public bool Color => Reference is { Suit: < SuitsOfOneColor };
    public override ReferenceCard? Reference => (ReferenceCard?)base.Reference;
}

/// <summary>All cards on the table.</summary>
public class DataCards : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Cards;
    public DataCard? Random => Items.GetAtRandom() as DataCard;

    public override Data Create(IReference record) => new DataCard(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataCard(dictionary);
}
