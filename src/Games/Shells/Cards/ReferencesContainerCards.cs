namespace Vrex;

/// <summary>Configuration of a card game that does not exist yet: the cards, and the places for them.</summary>
public class ReferencesContainerCards : ReferencesContainerBase
{
    public ReferenceCards cards = new();
    public ReferenceSlots slots = new();

    protected override ReferenceCollection? Find(ReferenceType type) => type switch
    {
        ReferenceType.CardSlots => slots,
        ReferenceType.Cards => cards,
        _ => base.Find(type),
    };
}

/// <summary>Placeholder for the card game's saved data. Saves nothing yet.</summary>
public class ProfileCards : Component;
