namespace Vrex;

/// <summary>The places on a card table.</summary>
public class ReferenceCardsSlots : ReferenceList<ReferenceCardSlot>;
