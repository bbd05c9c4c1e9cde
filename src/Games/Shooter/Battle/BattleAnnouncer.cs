using Vrex.UI;

namespace Vrex;

/// <summary>Tells the battle screen what no rule does: the map's goal, whose names to show, and that the player is back or out.</summary>
public class BattleAnnouncer : DescribedBehaviour, ISubscriber
{
    /// <summary>What lies round a unit at which the player aims.</summary>
    public Template? ring;

    /// <summary>The key of a text that says how the match is won.</summary>
    public string goal = "goal_frags";

    /// <summary>Seconds for which the goal stays once the match has begun.</summary>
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


    /// <summary>An opponent's name would give him away behind a wall, so it waits until he is aimed at. From above nobody hides.</summary>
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
