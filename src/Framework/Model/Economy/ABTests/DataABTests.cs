/*
 * Builds each player record in one of two ways: new under a free id, or from a dictionary.
 */
namespace Vrex;

/// <summary>The variants that this player has.</summary>
public class DataABTests : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Tests;
    public override Data Create(IReference record) => new DataABTest(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataABTest(dictionary);
}
