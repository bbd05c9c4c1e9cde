/*
 * Builds DataString items from a saved dictionary or a definition, whose default "Player" gets the
 * current time appended.
 */
namespace Vrex;

/// <summary>The player's texts.</summary>
public class DataStrings : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Strings;
    public override Data Create(IReference record) => new DataString(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataString(dictionary);
}
