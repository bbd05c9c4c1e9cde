namespace Vrex;

/// <summary>A place on a card table.</summary>
public class ReferenceCardSlot : Reference
{
    public bool isHouse;
    public int slotId;

    public ReferenceCardSlot() => type = ReferenceType.CardSlots;

    public override Dictionary<string, object?> Serialize() =>
        new(base.Serialize()) { ["isHouse"] = isHouse, ["slotId"] = (long)slotId };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        isHouse = dictionary.Extract<bool>("isHouse");
        slotId = (int)dictionary.Extract<long>("slotId");
    }
}

/// <summary>The places on a card table.</summary>
public class ReferenceCardsSlots : ReferenceList<ReferenceCardSlot>
{
    public void SetList(List<ReferenceCardSlot> slots) => Save([.. slots]);
}
