namespace Vrex;

/// <summary>The special days as the player has them; the chosen one is the last that began.</summary>
public class DataGameEvents : DataSelectableObjects
{
    public override ReferenceType ReferenceType => ReferenceType.GameEvents;
    public override Data Create(IReference record) => new DataGameEvent(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataGameEvent(dictionary);
}
