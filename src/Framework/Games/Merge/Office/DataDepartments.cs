/*
 * Builds a department from a reference record under an id from FreeId, or from a dictionary with
 * its rooms.
 */
namespace Vrex;

/// <summary>The departments that the player has.</summary>
public class DataDepartments : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Department;
    public override Data Create(IReference record) => new DataDepartment(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataDepartment(dictionary);
}
