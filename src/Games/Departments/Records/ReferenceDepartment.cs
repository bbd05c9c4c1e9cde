namespace Vrex;

/// <summary>Configuration of a department.</summary>
public class ReferenceDepartment : Reference
{
    public DepartmentType departmentType;

    /// <summary>Values of the department. The game does not use any yet.</summary>
    public Settings settings = new();

    /// <summary>Upgrades for the department. The game does not offer any yet.</summary>
    public ReferenceUpgrades upgrades = new();

    /// <summary>Id of the first room, which every department has from the start.</summary>
    public string roomReference = "";

    public ReferenceDepartment() => type = ReferenceType.Department;
}

/// <summary>Configuration of all departments.</summary>
public class ReferenceDepartments : ReferenceList<ReferenceDepartment>;

public enum DepartmentType
{
    None = 0,
    SalesDepartment = 1,
    Store = 2,
    EngeneeringCenter = 3,
    ServiceCenter = 4,
}
