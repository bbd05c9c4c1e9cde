using System.Diagnostics;

namespace Vrex;

/// <summary>Turns a hit into damage.</summary>
public interface IHPSystemProcessor
{
    void Respawn();
    void Init(HitPointsSystem hpSystem);
    void Process(int performerId, Collider? collider, Settings parameters, int team);
}

/// <summary>What all processors do alike: weigh a hit, tell of it, die and come back.</summary>
public class HPSystemProcessor : IHPSystemProcessor
{
    protected HitPointsSystem hpSystem = null!;
    protected Clamper hitPoints = null!;

    public virtual void Die(int performerId, INetPlayer? performer, ColliderType colliderType) => hpSystem.Die(performerId, (int)colliderType);

    public virtual void Init(HitPointsSystem hpSystem)
    {
        this.hpSystem = hpSystem;
        hitPoints = hpSystem.HitPoints;
    }

    public virtual void Process(int performerId, Collider? collider, Settings parameters, int team)
    {
        if (Debugger.IsAttached) Log.Info("Process!", hpSystem);
    }

    public virtual void Respawn()
    {
        hitPoints.Refresh();
        hpSystem.RespawnComplete();
    }

    protected static int RandomDamage(Settings parameters) => (int)parameters[SettingName.Damage].RandomValue();

    /// <summary>Only a head is a ball.</summary>
    protected static ColliderType ColliderTypeOf(Collider? collider) =>
        collider == null ? ColliderType.None : collider.Form == ColliderForm.Ball ? ColliderType.Head : ColliderType.Body;

    protected static void CountHit(float damage)
    {
        ExtensionsBase.Reaction(StaticType.Statistics, Message.StatisticUpdate, StatisticParameter.Damage, damage, true);
        ExtensionsBase.Reaction(StaticType.Statistics, Message.StatisticUpdate, StatisticParameter.Hits, 1f, true);
        SendToUI(Message.BattleAchieveRequest, "iHit", (int)damage);
    }

    protected float ScaleDamage(float damage, Collider? collider)
    {
        if (collider != null) return damage * hpSystem.FactorOf(collider);
        Log.Info($"{hpSystem.Name} collider is null!", hpSystem);
        return damage;
    }

    protected bool Ignores(int team) => hitPoints == null || hpSystem.IsDead || team == hpSystem.Team;

    protected void ShowNumber(float damage, ColliderType part) =>
        SendToUI(Message.Hit, damage, hpSystem.Transform.Position, hpSystem.Transform, part);

    /// <summary>Without telling the other participants.</summary>
    protected void SubtractHitPoints(int performerId, float damage)
    {
        hitPoints.current -= damage;
        if (Debugger.IsAttached) Log.Info($"{hpSystem.Name} process '{damage}'! HP: '{hitPoints.current}'", hpSystem);
        if (hitPoints.current <= 0) Die(performerId, null, ColliderType.None);
    }
}

/// <summary>The usual one: the damage is relayed and applied, and then victim and screen hear of the hit.</summary>
public class SimpleHPSystemProcessor : HPSystemProcessor
{
    public override void Process(int performerId, Collider? collider, Settings parameters, int team)
    {
        base.Process(performerId, collider, parameters, team);
        if (hpSystem.IsDead) return;
        var damage = ScaleDamage(RandomDamage(parameters), collider);
        var part = ColliderTypeOf(collider);
        var taken = Math.Min(damage, hitPoints.current - hitPoints.min);
        hpSystem.Damage(performerId, (int)part, damage);

        var performer = ActionServices.Master?.GetPlayerByOwnerID(performerId);
        hpSystem.Event(Message.Hit, HitType.None, taken, hitPoints.Clone(), performer?.Transform);
        if (performer?.IsMine != true || hpSystem.IsMine || taken <= 0) return;
        CountHit(taken);
        ShowNumber(taken, part);
    }
}

/// <summary>For the player's unit in a game alone: a hit counts the same wherever it lands.</summary>
public class MyHPSystemProcessor : HPSystemProcessor
{
    public override void Process(int performerId, Collider? collider, Settings parameters, int team)
    {
        if (Ignores(team)) return;
        base.Process(performerId, collider, parameters, team);
        var damage = MathF.Truncate(parameters.ValueOf(SettingName.Damage));
        hpSystem.Event(Message.Hit, HitType.None, damage);
        SubtractHitPoints(performerId, damage);
    }
}

/// <summary>For the other units of such a game: the screen shows each hit as a number.</summary>
public class LocalHPSystemProcessor : HPSystemProcessor
{
    public override void Process(int performerId, Collider? collider, Settings parameters, int team)
    {
        if (Ignores(team)) return;
        base.Process(performerId, collider, parameters, team);
        var damage = Math.Min(ScaleDamage(RandomDamage(parameters), collider), hitPoints.current);
        hpSystem.Event(Message.Hit, HitType.None, damage);
        ShowNumber(damage, ColliderTypeOf(collider));
        SubtractHitPoints(performerId, damage);
    }
}

/// <summary>For a unit that another participant simulates: the player's hits go to the master, who takes the hit points.</summary>
public class RemoteHPSystemProcessor : HPSystemProcessor
{
    public override void Process(int performerId, Collider? collider, Settings parameters, int team)
    {
        if (Debugger.IsAttached) Log.Info($"{hpSystem.Name} process: collider: {collider}; parameters: {parameters}; performer: {performerId}; team: {team}", hpSystem);
        if (ActionServices.Master is not { } master || master.GetPlayerByOwnerID(performerId) is not { } performer)
        {
            Log.Info($"{hpSystem.Name} nwPlayer is null! PeformerId: {performerId}", hpSystem);
            return;
        }
        var damage = Math.Min(ScaleDamage(parameters[SettingName.Damage].RandomValue(), collider), hitPoints.current);
        if (performer.IsMine && damage > 0) CountHit(damage);
        if (!master.TeamDamage && performer.TeamID == hpSystem.Team)
        {
            Log.Info($"{hpSystem.Name} nwPlayer.TeamID == hpSystem.Team! Team: {hpSystem.Team}", hpSystem);
            return;
        }
        hpSystem.Event(Message.Hit, hitPoints.Clone(), performer.Transform);
        if (performer.IsMine) master.Damage(performerId, hpSystem.ViewID, damage, ColliderTypeOf(collider));
    }
}
