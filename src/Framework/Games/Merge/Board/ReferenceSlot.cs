namespace Vrex;

/// <summary>A kind of cell.</summary>
public class ReferenceSlot : Reference
{
    public ReferenceSlot() => type = ReferenceType.Slots;
}
