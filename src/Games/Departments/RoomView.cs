namespace Vrex;

/// <summary>A room, and what a template can show in it.</summary>
public class RoomView : MonoBehaviourBase, IPointerDown
{
    public SceneObject[] states = [];
    public SceneObject[] doors = [];
    public SceneObject[] wallsFull = [];
    public SceneObject[] wallsPart = [];
    public SceneObject[] workSpaces = [];

    public void OnPointerDown(PointerEvent pointer) => Log.Info($"Down on: {Object.Name}", this);
}
