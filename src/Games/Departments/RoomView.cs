namespace Vrex;

/// <summary>View of a room, with the parts of its template.</summary>
public class RoomView : MonoBehaviourBase, IPointerDown
{
    /// <summary>Objects that show the state of the room. No room has any yet.</summary>
    public SceneObject[] states = [];
    public SceneObject[] doors = [];

    /// <summary>Walls in full height. No room has any yet.</summary>
    public SceneObject[] wallsFull = [];

    /// <summary>Walls of which only a part is shown. No room has any yet.</summary>
    public SceneObject[] wallsPart = [];
    public SceneObject[] workSpaces = [];

    public void OnPointerDown(PointerEvent pointer) => Log.Info($"Down on: {Object.Name}", this);
}
