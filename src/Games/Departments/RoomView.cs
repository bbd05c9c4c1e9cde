namespace Vrex;

/// <summary>View of a room. Gives access to the parts of its template, and logs a press on the room.</summary>
public class RoomView : MonoBehaviourBase, IPointerDown
{
    /// <summary>Objects that show the state of the room. No room has any yet.</summary>
    public SceneObject[] states = [];

    /// <summary>Doors of the room. No room has any yet.</summary>
    public SceneObject[] doors = [];

    /// <summary>Walls in full height. No room has any yet.</summary>
    public SceneObject[] wallsFull = [];

    /// <summary>Walls of which only a part is shown. No room has any yet.</summary>
    public SceneObject[] wallsPart = [];

    /// <summary>Workplaces in the room.</summary>
    public SceneObject[] workSpaces = [];

    public void OnPointerDown(PointerEvent pointer) => Log.Info($"Down on: {Object.Name}", this);
}
