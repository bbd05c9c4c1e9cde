/*
 * Builds DataBool items either from a definition, with FreeId and its default value, or from a
 * saved dictionary.
 */
namespace Vrex;

/// <summary>The player's switches.</summary>
public class DataBools : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Bools;
    public override Data Create(IReference record) => new DataBool(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataBool(dictionary);
}
