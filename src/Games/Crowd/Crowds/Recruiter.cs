namespace Vrex.CROWD;

/// <summary>Wide trigger sphere around a leader, in which strollers join. Also decides who is stolen from another crowd, and which leader is defeated.</summary>
public class Recruiter : MonoBehaviourGangs, ITriggerListener
{
    const int JoinBuzz = 45, KillBuzz = 700, DeathBuzz = 1000;

    /// <summary>Number of places in the first ring of followers, minus one.</summary>
    public int positionsInLine = 7;

    /// <summary>Metres between two rings of followers.</summary>
    public float positionsSize = 1.5f;

    /// <summary>Not used. Templates may still set this field.</summary>
    public Transform? effect;

    /// <summary>Not used. Templates may still set this field.</summary>
    public ParticleEmitter[] particleSystems = [];

    DataUnitCrowd? dataUnit;
    Material? material;
    ISoundSettings? soundSettings;
    IEffectSettings? effectSettings;
    int attackLayer;

    /// <summary>Number of crowds that this one has defeated.</summary>
    public int Kills { get; private set; }
    public Collider? Collider { get; private set; }

    /// <summary>Controller of the leader.</summary>
    public PController? PController { get; private set; }
    public PlayerCrowd Player { get; private set; } = null!;

    /// <summary>AI of the leader; null if the player controls him.</summary>
    public AI? AI => PController?.AI as AI;
    public CustomizerCrowd? Customizer => Player.ColliderInfo.Customizer;

    /// <summary>The place in the formation for the next person who joins.</summary>
    public Transform NextPosition => Formation.Next;

    /// <summary>Whether the leader can recruit. False once the match has ended, since that disables all controllers.</summary>
    public bool CanAct => PController is { Enabled: true } && !Player.IsDead;

    bool IsMine => PController!.IsMine;
    Formation Formation => field ??= new(new SceneObject("Points_Root", Transform).Transform, positionsInLine + 1, positionsSize);

    public void Init()
    {
        PController = Object.GetAbove<PController>();
        Player = Object.GetAbove<PlayerCrowd>()!;
        Collider = Object.GetBelow<Collider>();
        attackLayer = CrowdLayers.Of(Player.Team);
    }

    /// <summary>Sets the skin and material of everybody who joins.</summary>
    public void SetData(DataUnitCrowd? dataUnit, Material? material) => (this.dataUnit, this.material) = (dataUnit, material);

    /// <summary>Frees a follower's place in the formation.</summary>
    public void Remove(Transform? point) => Formation.Leave(point);

    /// <summary>Makes somebody a follower, if possible.</summary>
    /// <param name="attack">Whether followers of smaller crowds and leaders can be taken, too. If not, only strollers join.</param>
    /// <returns>The newcomer's place in the formation, or null if nobody joined.</returns>
    public Transform? SetMine(ColliderInfoCrowd? other, bool attack)
    {
        if (!CanAct || other?.PController is not { } controller || controller == PController) return null;
        if (other.IsLeader && !(attack && Kill(other))) return null;
        var bot = other.Brain ?? TakeFromPlayer(controller);
        var former = bot.Owner?.Transform.Object.Get<PlayerCrowd>();
        if (former != null && (!attack || former.Count >= Player.Count || former.Shield)) return null;
        former?.Remove(bot);
        if (IsMine) CountIn(isStolen: former != null);
        else if (controller.IsMine || former is { IsMine: true }) Sound(EffectTarget.Hit);
        return Adopt(other, bot, isStolen: former != null);
    }

    /// <summary>Vibrates the device, unless the player has switched vibration off.</summary>
    public static void Vibrate(long milliseconds) => VibrationSystem?.Vibrate(milliseconds);

    /// <summary>Recruits a stroller who enters the sphere.</summary>
    public void OnEntered(AnyCollider mine, AnyCollider other) =>
        SetMine(ActionServices.ColliderInfoContainer?.GetInfo((Collider)other) as ColliderInfoCrowd, attack: false);

    protected override void OnFirstFrame()
    {
        Init();
        Player.ColliderInfo.Attacker?.Recruiter = this;
        soundSettings = Sounds?.Object.GetBelow<ISoundSettings>();
        ChooseEffects();
        if (!IsMine) return;
        SendToUI(Message.Kills, Kills);
        PlayerCounters.RecruitsSession?.Set(0);
        PlayerCounters.KillsSession?.Set(0);
        PlayerCounters.StealsSession?.Set(0);
    }

    void ChooseEffects()
    {
        var kill = IsMine ? DataEffects?.GetCurrent(ObjectGroup.Kill) : DataEffects?.GetRandom(ObjectGroup.Kill);
        effectSettings = Object.GetAbove<IEffectSettings>();
        effectSettings?.SetEffect(EffectTarget.Hit, GameManager?.GetEffect(Player.Team) ?? -1);
        effectSettings?.SetEffect(EffectTarget.Kill, kill?.Reference?.EffectId ?? -1);
    }

    bool Kill(ColliderInfoCrowd leader)
    {
        if (leader.Player is not { Inited: true, Shield: false } victim) return false;
        effectSettings?.Play(EffectTarget.Kill, leader.Model.Transform.Position, leader.Model.Transform.Rotation);
        Player.MatchStats.SetStat(Stat.Kills, ++Kills);
        victim.SetDead(Player);
        ActionServices.AIDispacther?.SpawnBots(leader.Transform.Position, AIDispatcherSingle.KillBonusCount);
        if (victim.IsMine) Vibrate(DeathBuzz);
        else ShowNotice(Page.BattleInfo, "label_you_killed".Translate(), victim, Player);
        if (IsMine) CountKill(victim);
        return true;
    }

    void CountKill(PlayerCrowd victim)
    {
        Log.Info($"Death:{victim.Object.Name}; KILL: {Kills}", this);
        SendToUI(Message.Kills, Kills);
        soundSettings?.Play(EffectTarget.Kill);
        PlayerCounters.Kills?.Increment(1);
        PlayerCounters.KillsSession?.Set(Kills);
        Vibrate(KillBuzz);
    }

    static AI TakeFromPlayer(PController leader)
    {
        var bot = new AI(leader.Object);
        leader.AI = bot;
        leader.SetControlled(false);
        return bot;
    }

    void CountIn(bool isStolen)
    {
        (isStolen ? PlayerCounters.Steals : PlayerCounters.Recruits)?.Increment(1);
        (isStolen ? PlayerCounters.StealsSession : PlayerCounters.RecruitsSession)?.Increment(1);
        Sound(EffectTarget.Shot);
        Vibrate(JoinBuzz);
    }

    void Sound(EffectTarget gainOrLoss)
    {
        soundSettings?.Play(EffectTarget.PickUp);
        soundSettings?.Play(gainOrLoss);
    }

    Transform Adopt(ColliderInfoCrowd unit, AI bot, bool isStolen)
    {
        var point = Formation.Take();
        SendTo(point, bot);
        unit.PController!.Team = Player.Team;
        unit.SetLayers(Layers.Named(IsMine ? CrowdLayers.PlayerUnit : UnitLayers.Unit), attackLayer);
        unit.Customizer?.SetData(dataUnit, Customizer?.Material ?? material);
        Player.Add(bot, isStolen);
        if (unit.Renderer is { IsSeen: true }) Greet(unit);
        if (unit.Attacker is { } attacker)
        {
            attacker.DelayTime = Clock.Time;
            attacker.Recruiter = this;
            attacker.Owner = PController;
        }
        // Notifies all crowds, so that they check again who wears the crown.
        DataUnits?.Send();
        return point;
    }

    void SendTo(Transform point, AI bot)
    {
        (bot as AIGangs)?.Join(Player);
        bot.Owner = PController;
        bot.Main = false;
        bot.MainTarget = point;
        bot.ClearActions();
        bot.AddAction(AIStatus.Calmness, ActionsFactory.CreateFollow(point, bot, AIGangs.ForGood));
    }

    void Greet(ColliderInfoCrowd unit)
    {
        effectSettings?.Play(EffectTarget.Hit, unit.Model.Transform.Position, Quaternion.Identity);
        unit.Customizer?.Gesture("join");
    }
}
