namespace Vrex.CROWD;

/// <summary>Base class of components that take part in a match.</summary>
public abstract class MonoBehaviourGangs : MonoBehaviourBase
{
    public const int NoticeSeconds = 2;

    public static DataUnitsCrowd? DataUnits => ExtensionsBase.GetDatas<DataUnitsCrowd>(ReferenceType.Units);
    public static DataEffectsCrowd? DataEffects => ExtensionsBase.GetDatas<DataEffectsCrowd>(ReferenceType.Effects);

    protected static IGameManager? GameManager => ActionServices.GameManager;

    /// <summary>Opens a notice, unless a window waits for the player's answer. A notice is a page, and would close that window.</summary>
    /// <param name="request">The page, followed by its parameters.</param>
    public static void ShowNotice(params object?[] request)
    {
        if (UI is { CurrentPage: not (Page.ExitMenu or Page.Respawn or Page.Result) }) SendToUI(Message.RequestPage, request);
    }

    /// <summary>Returns a random spawn point, if possible one with nobody near it. Null if the team has none.</summary>
    /// <param name="room">Metres around the point that should be free.</param>
    public static Transform? FreePoint(int team = Spawn.NoTeam, float room = 2) => ActionServices.RespawnController?.GetPoint(team, room);
}

/// <summary>Names of the collision layers that only this game has. "layers.json" says which layers collide.</summary>
public static class CrowdLayers
{
    public const string PlayerUnit = "PlayerUnit", ActionSphere = "ActionSphere";

    /// <summary>Returns the layer for the attack spheres of a team.</summary>
    public static int Of(int team) => Layers.Named(team == Spawn.NoTeam ? UnitLayers.Neutral : $"Player_{team}");
}
