namespace Vrex;

/// <summary>The configuration of a card game that is yet to be made: the cards, and the places for them.</summary>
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

/// <summary>Marks the object that is to hold the card game's profile. It is none yet, and keeps nothing.</summary>
public class ProfileCards : Component;
