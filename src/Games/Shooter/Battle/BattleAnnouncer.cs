using Vrex.UI;

namespace Vrex;

/// <summary>
/// Sends messages to the battle screen that no rule of the match sends: the map's goal, the units to label, and the player's
/// death and return.
/// </summary>
public class BattleAnnouncer : DescribedBehaviour, ISubscriber
{
    /// <summary>Template of the ring around a unit at which the player aims.</summary>
    public Template? ring;

    /// <summary>Key of the text that says how the match is won.</summary>
    public string goal = "goal_frags";

    /// <summary>Seconds for which the goal stays visible after the match has begun.</summary>
    public float goalStays = 4;

    Routine? goalEnd;

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Respawn) SendToUI(Message.Annoncement, "iSpawn");
        if (message == Message.Destroy && HudExtensions.GetFromPlayer<HitPointsSystem>() is { CanRespawn: false }) TellHowToWatch();
        if (message != Message.NetMessageReceive) return;
        switch (parameters.Get<NetEvent>(0))
        {
            case NetEvent.PlayerInstatiated when parameters.Get<INetPlayer>(0) is { } player: Introduce(player); break;
            case NetEvent.GamePhase: ShowGoal((GamePhase)parameters.Int()); break;
        }
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.NetEventsDispatcher, this);
        Get<RaycastHighlighter>()?.mask = UnitLayers.Shootable & ~LayerMask.Of(UnitLayers.Player, UnitLayers.LocalPlayer);
    }


    /// <summary>
    /// Asks the screen for a name plate. An opponent's name stays hidden until the player aims at him, as it would give him
    /// away behind a wall. With a camera from above, all names show.
    /// </summary>
    void Introduce(INetPlayer player)
    {
        var unit = player.Transform.Object;
        if (player.IsMine)
        {
            unit.Get<HitPointsSystem>()?.AddSubscriber(this);
            Get<RaycastHighlighter>()?.Enabled = MainCamera is AimingCamera;
            return;
        }
        var highlight = unit.Get<Highlight>() ?? unit.Add<Highlight>(added => added.ring = ring);
        var alwaysShow = player.TeamID == ActionServices.Master?.Team || MainCamera is not AimingCamera;
        SendToUI(Message.HighlighlerCreated, highlight, alwaysShow, unit.Get<IDamageHandler>());
    }

    void ShowGoal(GamePhase phase)
    {
        if (phase == GamePhase.WaitingForStart) SendToUI(Message.BattleInformation, goal.Translate());
        if (phase == GamePhase.Game) goalEnd = After(goalStays, () => SendToUI(Message.BattleInformation));
        if (phase == GamePhase.Result) SendToUI(Message.BattleInformation);
    }

    void TellHowToWatch()
    {
        goalEnd?.Stop();
        SendToUI(Message.BattleInformation, "watch_hint".Translate());
    }
}
