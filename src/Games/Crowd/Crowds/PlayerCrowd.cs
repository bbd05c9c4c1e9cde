namespace Vrex.CROWD;

/// <summary>A crowd: its leader, followers, team and timed effects. Attached to the leader, for bots as well as the player.</summary>
public class PlayerCrowd : MonoBehaviourGangs, IPlayer
{
    const float LabelHeight = 4, LeaderScale = 1.1f;
    const string ShieldIcon = "UI/Icons/Bonuses/bonuses.shield.icon";

    /// <summary>The camera's zoom changes whenever the number of people is a multiple of this.</summary>
    public const int ZoomStep = 10;

    /// <summary>Number of people at which the camera is furthest away. For larger crowds <see cref="CameraFraming"/> widens the field of view.</summary>
    public const int WidestCount = 200;

    /// <summary>Range of a bot's experience, as multiples of the player's.</summary>
    const float LeastExperience = 0.75f, MostExperience = 1.75f;

    /// <summary>Animations of a cheering crowd. Their lengths differ, so that people don't jump in step.</summary>
    static readonly string[] cheers = ["cheer_high", "cheer", "cheer_quick"];

    /// <summary>Called when the crowd has grown, shrunk or died.</summary>
    public Action? OnChange;

    /// <summary>Called when the crowd has grown.</summary>
    public Action? OnChangeCollection;

    /// <summary>Not used. Templates may still set this field.</summary>
    public SceneObject? direction;

    readonly List<AI> controllers = [];
    DataUnitsCrowd? units;
    int countRecruit = 1;

    /// <summary>Number of people in the crowd, including the leader.</summary>
    public int Count => controllers.Count + 1;
    public IReadOnlyList<AI> Followers => controllers;
    public CrowdMatchStats MatchStats => field ??= new(this);
    public TimedEffects Bonuses => field ??= new(ColliderInfo);

    /// <summary>The crowd's place in the match, counted from 1. Fixed once time has run out.</summary>
    public int Position => FinalPosition > 0 ? FinalPosition : (GameManager?.GetPosition(this) ?? -1) + 1;

    /// <summary>The crowd's place when time ran out, counted from 1, or -1 until then.</summary>
    public int FinalPosition { get; set; } = -1;

    /// <summary>The crowd's own team. It stays the same when the defeated leader joins another crowd.</summary>
    public int Team { get; private set; }
    public bool IsMine { get; private set; }
    public string Nick { get; set; } = "";
    public Color Color { get; private set; }

    /// <summary>Point above the leader's head, for labels.</summary>
    public Transform Root { get; private set; } = null!;

    /// <summary>Whether the crowd started with extra followers, from an ad or the starter offer.</summary>
    public bool BigStart { get; private set; }
    public bool Inited { get; private set; }
    public bool IsDead { get; private set; }

    /// <summary>Whether the crowd is protected from being robbed or defeated.</summary>
    public bool Shield { get; set; }

    public ColliderInfoCrowd ColliderInfo => field ??= Get<ColliderInfoCrowd>()!;
    public IUnitController Controller => field ??= Get<IUnitController>()!;
    public Recruiter Recruiter => field ??= Object.GetBelow<Recruiter>(evenInactive: true)!;
    public Clamper Speed => Controller.SettingsContainer.GetSetting(SettingName.Speed);
    public AI? AI => Controller.AI as AI;

    /// <summary>The crowd's rank. A bot gets a random one near the player's.</summary>
    public IRank? Rank => field ??= IsMine ? RankSystem?.Current : RankSystem?.GetRank(Experience * float.Lerp(LeastExperience, MostExperience, GameRandom.Generator.NextSingle()));

    static double Experience => ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, "resources.experience")?.Value ?? 0;

    /// <summary>Sets the distance in metres within which strollers join.</summary>
    public void SetRadius(float radius) => Recruiter.Collider?.Radius = radius;

    /// <summary>Sets how many people join for each recruited stroller. The extra ones appear next to him.</summary>
    public void SetCountRecruit(int count) => countRecruit = count;

    public void SetSpeed(float speed)
    {
        Controller.Speed = speed;
        foreach (var follower in controllers) follower.Controller?.Speed = speed;
    }

    public void Add(AI ai, bool steal)
    {
        if (!steal && ai.ColliderInfo is not { Spawned: true })
            for (var extra = 1; extra < countRecruit; extra++) ActionServices.AIDispacther?.SpawnBots(ai.Transform.Position, 1);
        controllers.Add(ai);
        ai.Controller?.Speed = Controller.Speed;
        SendZoom();
        OnChange.InvokeSafely();
        OnChangeCollection.InvokeSafely();
        if (steal) MatchStats.IncrementStat(Stat.Steal, 1);
        else MatchStats.SetStat(Stat.Recruit, Count);
    }

    public void Remove(AI ai)
    {
        controllers.Remove(ai);
        SendZoom();
        Recruiter.Remove(ai.MainTarget);
        OnChange.InvokeSafely();
    }

    /// <summary>Dissolves the crowd after its leader was defeated.</summary>
    /// <param name="performer">The crowd that has defeated the leader.</param>
    public void SetDead(PlayerCrowd performer)
    {
        if (IsDead) return;
        IsDead = true;
        Object.Name += " (Dead)";
        foreach (var follower in controllers) SetNeutral(follower);
        controllers.Clear();
        // Ended effects would reset the leader's speed, and that would slow the leader down in the new crowd.
        Bonuses.Cancel();
        SendZoom();
        OnChange.InvokeSafely();
        Recruiter.Object.Active = false;
        SendToUI(Message.Disconnected, Team);
        if (IsMine) SendToUI(Message.RequestPage, Page.Respawn, this, performer);
    }

    /// <summary>Makes everybody jump for joy, for as long as they exist. The camera moves closer to them.</summary>
    public void Cheer()
    {
        SendToUI(Message.Zoom, 0f);
        ColliderInfo.Customizer?.Gesture(cheers[0]);
        foreach (var (index, follower) in controllers.Index()) (follower.ColliderInfo as ColliderInfoCrowd)?.Customizer?.Gesture(cheers[index % cheers.Length]);
    }

    /// <summary>Turns a follower into a stroller without a team.</summary>
    public void SetNeutral(AI ai)
    {
        ai.Owner = null;
        ai.ClearActions();
        if (ai.ColliderInfo is not ColliderInfoCrowd unit) return;
        unit.PController?.Team = Spawn.NoTeam;
        unit.Customizer?.SetData(units?.Neutral, units?.Neutral?.Reference?.Material);
        if (unit.Attacker is { } attacker) (attacker.Recruiter, attacker.Owner) = (null, null);
        unit.SetLayers(CrowdLayers.Of(Spawn.NoTeam), CrowdLayers.Of(Spawn.NoTeam));
    }

    public void SendZoom()
    {
        if (IsMine && Count % ZoomStep == 0) SendToUI(Message.Zoom, (Math.Min(Count, WidestCount) - 1f) / (WidestCount - 1));
        UpdateCrownState();
    }

    public void UpdateCrownState() => ColliderInfo.Customizer?.EnableCrown(Position == 1, IsMine);

    /// <inheritdoc cref="TimedEffects.Start"/>
    public void StartBonus(string type, params object?[] parameters)
    {
        var bonus = Bonuses.Start(type, parameters);
        MatchStats.IncrementStat(Stat.Bonus, 1);
        if (IsMine) SendToUI(Message.BattleInformation, bonus);
    }

    protected override void OnCreated() => (Team, IsMine) = (Controller.Team, Controller.IsMine);

    protected override void OnFirstFrame()
    {
        var model = ColliderInfo.Model;
        Root = new SceneObject("UI_Point", model.Transform).Transform;
        Root.LocalPosition = Vector3.UnitY * LabelHeight;
        Color = GameManager?.GetColor(Team) ?? Color.White;
        if (IsMine) (Nick, BigStart) = (PlayersNick(), PlayerCounters.PeoplesBonus is { Value: > 0 });
        GameManager?.AddPlayer(Object);
        SendToUI(Message.Connected, this);
        var match = (GameManagerCrowd)GameManager!;
        StartBonus(TimeBonusShield.Name, IsMine && match.IsFirstMatch ? match.firstShieldSeconds : match.shieldSeconds, Resources.Load<Picture>(ShieldIcon), -1);
        // The shield effect starts a frame later. Until then, a leader who appears inside another crowd would be defeated.
        Shield = Inited = true;
        model.Transform.LocalScale *= LeaderScale;
        units = DataUnits;
        units?.OnChangedCollection += UpdateCrownState;
    }

    protected override void OnDestroyed()
    {
        SendToUI(Message.Disconnected, Team);
        GameManager?.RemovePlayer(Object);
        Bonuses.Stop();
    }

    public static string PlayersNick() =>
        ExtensionsBase.GetData<DataString>(ReferenceType.Strings, "strings.login")?.Value is { } login && !login.Contains("Player") ? login : "Player_0";
}
