namespace Vrex;

/// <summary>A department that the office can have.</summary>
public class ReferenceDepartment : Reference
{
    public DepartmentType departmentType;
    public Settings settings = new();
    public ReferenceUpgrades upgrades = new();

    /// <summary>The id of the room with which it begins.</summary>
    public string roomReference = "";

    public ReferenceDepartment() => type = ReferenceType.Department;
}

/// <summary>The departments of the office.</summary>
public class ReferenceDepartments : ReferenceList<ReferenceDepartment>;

/// <summary>The departments of the office.</summary>
public enum DepartmentType
{
    None = 0,
    SalesDepartment = 1,
    Store = 2,
    EngeneeringCenter = 3,
    ServiceCenter = 4,
}
