namespace Vrex;

/// <summary>Creates the views of the player's departments.</summary>
public class DepartmentsView : DescribedBehaviour, ISubscriber
{
    /// <summary>Parent of the departments.</summary>
    public Transform? departmentsRoot;

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ProfileLoaded) InitDepartments(ExtensionsBase.GetDatas<DataDepartments>(ReferenceType.Department));
    }

    /// <summary>Creates a view for each saved department.</summary>
    public void InitDepartments(DataDepartments? departments)
    {
        foreach (var department in departments?.Items.Cast<DataDepartment>() ?? [])
            if (department.Reference is ReferenceDepartment reference) CreateDepartment(reference, department);
    }

    /// <summary>Creates the view of one department with its rooms. Does nothing if its template does not exist.</summary>
    public void CreateDepartment(ReferenceDepartment reference, DataDepartment data)
    {
        if (Resources.Load<Template>(reference.Prefab)?.Create(departmentsRoot) is not { } copy) return;
        copy.Name = reference.Id;
        copy.Get<DepartmentView>()?.Create(reference, data);
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.ProfileCommon, this);
}
