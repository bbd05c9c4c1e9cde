namespace Vrex.CROWD;

/// <summary>One crowd, on its leader.</summary>
public class PlayerCrowd : MonoBehaviourGangs, IPlayer
{
    const float LabelHeight = 4, LeaderScale = 1.1f;
    const string ShieldIcon = "UI/Icons/Bonuses/bonuses.shield.icon";

    /// <summary>The camera draws back at every so many people, until there are that many.</summary>
    public const int ZoomStep = 10, WidestCount = 200;

    /// <summary>A bot has between these multiples of the player's experience.</summary>
    const float LeastExperience = 0.75f, MostExperience = 1.75f;

    /// <summary>Comes when it has grown, shrunk or died; the second only when it has grown.</summary>
    public Action? OnChange, OnChangeCollection;

    /// <summary>A template may name it; nothing reads it.</summary>
    public SceneObject? direction;

    readonly List<AI> controllers = [];
    DataUnitsCrowd? units;
    int countRecruit = 1;

    /// <summary>With the leader.</summary>
    public int Count => controllers.Count + 1;
    public IReadOnlyList<AI> Followers => controllers;
    public CrowdMatchStats MatchStats => field ??= new(this);
    public TimedEffects Bonuses => field ??= new(ColliderInfo);

    /// <summary>Counted from 1: the present place, or the one at which the time ran out.</summary>
    public int Position => FinalPosition > 0 ? FinalPosition : (GameManager?.GetPosition(this) ?? -1) + 1;

    /// <summary>-1 unless the match has ended by time.</summary>
    public int FinalPosition { get; set; } = -1;

    /// <summary>It stays the same when the defeated leader runs with another crowd.</summary>
    public int Team { get; private set; }
    public bool IsMine { get; private set; }
    public string Nick { get; set; } = "";
    public Color Color { get; private set; }

    /// <summary>Above the leader, for labels.</summary>
    public Transform Root { get; private set; } = null!;

    /// <summary>It began with followers from an ad or the offer.</summary>
    public bool BigStart { get; private set; }
    public bool Inited { get; private set; }
    public bool IsDead { get; private set; }

    /// <summary>It can be neither robbed nor defeated.</summary>
    public bool Shield { get; set; }

    public ColliderInfoCrowd ColliderInfo => field ??= Get<ColliderInfoCrowd>()!;
    public IUnitController Controller => field ??= Get<IUnitController>()!;
    public Recruiter Recruiter => field ??= Object.GetBelow<Recruiter>(evenInactive: true)!;
    public Clamper Speed => Controller.SettingsContainer.GetSetting(SettingName.Speed);
    public AI? AI => Controller.AI as AI;

    /// <summary>A bot's lies about the player's.</summary>
    public IRank? Rank => field ??= IsMine ? RankSystem?.Current : RankSystem?.GetRank(Experience * float.Lerp(LeastExperience, MostExperience, GameRandom.Source.NextSingle()));

    static double Experience => ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, "resources.experience")?.Value ?? 0;

    public void SetRadius(float radius) => Recruiter.Collider?.Radius = radius;

    /// <summary>For each stroller who joins, so many less one appear beside him.</summary>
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

    public void SetDead(PlayerCrowd performer)
    {
        if (IsDead) return;
        IsDead = true;
        Object.Name += " (Dead)";
        foreach (var follower in controllers) SetNeutral(follower);
        controllers.Clear();
        // Or their end would slow the leader down in the crowd that he joins.
        Bonuses.Cancel();
        SendZoom();
        OnChange.InvokeSafely();
        Recruiter.Object.Active = false;
        SendToUI(Message.Disconnected, Team);
        if (IsMine) SendToUI(Message.RequestPage, Page.Respawn, this, performer);
    }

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
        // An effect takes hold a frame later, and whoever appears amid a crowd would not live to see it.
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
        units?.OnChangedCollection -= UpdateCrownState;
    }

    public static string PlayersNick() =>
        ExtensionsBase.GetData<DataString>(ReferenceType.Strings, "strings.login")?.Value is { } login && !login.Contains("Player") ? login : "Player_0";
}
