/*
 * Builds a workplace from a reference record, taking its id from FreeId, or from a dictionary of
 * values.
 */
namespace Vrex;

/// <summary>The workplaces of one room.</summary>
public class DataWorkplaces : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Workplace;
    public override Data Create(IReference record) => new DataWorkplace(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataWorkplace(dictionary);
}
