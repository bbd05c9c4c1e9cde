namespace Vrex.CROWD;

/// <summary>The base of what takes part in a match.</summary>
public abstract class MonoBehaviourGangs : MonoBehaviourBase
{
    /// <summary>How long a notice stays.</summary>
    public const int NoticeSeconds = 2;

    public static DataUnitsCrowd? DataUnits => ExtensionsBase.GetDatas<DataUnitsCrowd>(ReferenceType.Units);
    public static DataEffectsCrowd? DataEffects => ExtensionsBase.GetDatas<DataEffectsCrowd>(ReferenceType.Effects);

    protected static IGameManager? GameManager => ActionServices.GameManager;

    /// <summary>Notices are pages, and would sweep away a window that waits for the player's answer.</summary>
    /// <param name="request">The page, and what it shows.</param>
    public static void ShowNotice(params object?[] request)
    {
        if (UI is { CurrentPage: not (Page.ExitMenu or Page.Respawn or Page.Result) } hub) hub.Reaction(Message.RequestPage, request);
    }

    /// <summary>A point of the town on which nobody stands.</summary>
    public static Transform? FreePoint(int team = Spawn.NoTeam, float room = 2) => ActionServices.RespawnController?.GetPoint(team, room);

}

/// <summary>The layers of a match besides the kit's. Which of them meet stands in "layers.json".</summary>
public static class CrowdLayers
{
    public const string PlayerUnit = "PlayerUnit", ActionSphere = "ActionSphere";

    /// <summary>Where the attack spheres of a team lie.</summary>
    public static int Of(int team) => Layers.Named(team == Spawn.NoTeam ? UnitLayers.Neutral : $"Player_{team}");
}
