namespace Vrex;

/// <summary>The departments of the office.</summary>
public class ReferenceDepartments : ReferenceList<ReferenceDepartment>;
