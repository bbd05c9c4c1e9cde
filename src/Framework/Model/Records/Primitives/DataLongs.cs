/*
 * Builds DataLong items either from a definition, taking its default value and ClearVersion, or
 * from a saved dictionary.
 */
namespace Vrex;

/// <summary>The player's whole numbers.</summary>
public class DataLongs : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Longs;
    public override Data Create(IReference record) => new DataLong(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataLong(dictionary);
}
