namespace Vrex;

/// <summary>The departments of the office.</summary>
public enum DepartmentType
{
    None = 0,
    SalesDepartment = 1,
    Store = 2,
    EngeneeringCenter = 3,
    ServiceCenter = 4,
}
