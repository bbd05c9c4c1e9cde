namespace Vrex;

/// <summary>Shows the parts of a unit that its own player sees, or those that everybody else sees.</summary>
public class NetObjectsDisabler : Component
{
    public SceneObject[] mineObjects = [], otherObjects = [];

    public void Init()
    {
        if (Get<IUnitController>() is not { } controller) return;
        var isMine = controller is { IsMine: true, AI: null };
        foreach (var part in mineObjects) part.Active = isMine;
        foreach (var part in otherObjects) part.Active = !isMine;
        UnitLayers.SetLayer(Object, isMine ? UnitLayers.LocalPlayer : UnitLayers.RemotePlayer);
        Object.Name += isMine ? "[MINE]" : controller.AI is { Main: true } ? "[AI]" : "[REMOTE]";
    }
}
