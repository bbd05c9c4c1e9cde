namespace Vrex;

/// <summary>View of a room, with the parts that its template can show or hide.</summary>
public class RoomView : MonoBehaviourBase, IPointerDown
{
    public SceneObject[] states = [];
    public SceneObject[] doors = [];
    public SceneObject[] wallsFull = [];
    public SceneObject[] wallsPart = [];
    public SceneObject[] workSpaces = [];

    public void OnPointerDown(PointerEvent pointer) => Log.Info($"Down on: {Object.Name}", this);
}
