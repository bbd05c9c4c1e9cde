namespace Vrex;

/// <summary>View of a department and its rooms.</summary>
public class DepartmentView : MonoBehaviourBase
{
    /// <summary>Parent of the rooms.</summary>
    public Transform? roomsRoot;

    /// <summary>Creates the rooms of the department. A department without rooms gets its first one.</summary>
    public void Create(ReferenceDepartment reference, DataDepartment data)
    {
        if (data.Rooms.Items.Count == 0)
        {
            data.Rooms.Add(reference.roomReference);
            Log.Info("data.Rooms.Add(reference.RoomReference);", this);
        }
        foreach (var room in data.Rooms.Items.Cast<DataRoom>()) CreateRoom(room);
    }

    /// <summary>Creates the view of a room. Does nothing if its configuration or its template does not exist.</summary>
    public void CreateRoom(DataRoom room)
    {
        if (room.Reference is not ReferenceRoom reference) return;
        if (Resources.Load<Template>(reference.Prefab)?.Create(roomsRoot) is { } copy) copy.Name = $"({room.Id}){room.ReferenceId}";
    }
}
