namespace Vrex;

/// <summary>Shows some parts of a unit only to the player who controls the unit, and others only to everybody else.</summary>
public class NetObjectsDisabler : Component
{
    /// <summary>Parts shown if the player on this computer controls the unit, and parts shown if anybody else does.</summary>
    public SceneObject[] mineObjects = [], otherObjects = [];

    /// <summary>Shows and hides the parts, and sets the unit's layer and name by who controls the unit.</summary>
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
