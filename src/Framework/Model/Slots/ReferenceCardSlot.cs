namespace Vrex;

/// <summary>Place for cards on a card table.</summary>
public class ReferenceCardSlot : Reference
{
    /// <summary>Whether this is one of the places where sorted cards are collected.</summary>
    [Saved] public bool isHouse;

    /// <summary>Number of the place on the table.</summary>
    [Saved] public int slotId;

    public ReferenceCardSlot() => type = ReferenceType.CardSlots;
}

/// <summary>All places on a card table.</summary>
public class ReferenceCardsSlots : ReferenceList<ReferenceCardSlot>
{
    public void SetList(List<ReferenceCardSlot> slots) => Save([.. slots]);
}
