namespace Vrex;

/// <summary>A place on a card table.</summary>
public class ReferenceCardSlot : Reference
{
    [Saved] public bool isHouse;
    [Saved] public int slotId;

    public ReferenceCardSlot() => type = ReferenceType.CardSlots;
}

/// <summary>The places on a card table.</summary>
public class ReferenceCardsSlots : ReferenceList<ReferenceCardSlot>
{
    public void SetList(List<ReferenceCardSlot> slots) => Save([.. slots]);
}
