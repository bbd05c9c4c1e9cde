namespace Vrex;

/// <summary>The offers as the player finds them.</summary>
public class DataActions : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Actions;
    public override Data Create(IReference record) => new DataAction(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataAction(dictionary);
}
