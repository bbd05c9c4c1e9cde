using System.Diagnostics;

namespace Vrex;

/// <summary>Turns a hit on a unit into damage. The implementations differ in who simulates the unit.</summary>
public interface IHPSystemProcessor
{
    void Respawn();
    void Init(HitPointsSystem hpSystem);

    /// <summary>Handles a hit.</summary>
    /// <param name="performerId">Network id of the player credited with the hit.</param>
    /// <param name="collider">The collider that was hit; null if unknown.</param>
    /// <param name="parameters">Settings of the weapon, which hold its damage.</param>
    /// <param name="team">Team of the attacker.</param>
    void Process(int performerId, Collider? collider, Settings parameters, int team);
}

/// <summary>Base of the processors. It offers the calculation of damage, and handles death and respawn.</summary>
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

    /// <summary>Returns a random damage within the range of the weapon's settings.</summary>
    protected static int RandomDamage(Settings parameters) => (int)parameters[SettingName.Damage].RandomValue();

    /// <summary>Returns the part of the body to which a collider belongs. A sphere is always a head.</summary>
    protected static ColliderType ColliderTypeOf(Collider? collider) =>
        collider == null ? ColliderType.None : collider.Form == ColliderForm.Ball ? ColliderType.Head : ColliderType.Body;

    /// <summary>Adds a hit of the player to the battle statistics and achievements.</summary>
    protected static void CountHit(float damage)
    {
        ExtensionsBase.Reaction(StaticType.Statistics, Message.StatisticUpdate, StatisticParameter.Damage, damage, true);
        ExtensionsBase.Reaction(StaticType.Statistics, Message.StatisticUpdate, StatisticParameter.Hits, 1f, true);
        SendToUI(Message.BattleAchieveRequest, "iHit", (int)damage);
    }

    /// <summary>Multiplies the damage by the factor of the body part that was hit.</summary>
    protected float ScaleDamage(float damage, Collider? collider)
    {
        if (collider != null) return damage * hpSystem.FactorOf(collider);
        Log.Info($"{hpSystem.Name} collider is null!", hpSystem);
        return damage;
    }

    /// <summary>Whether a hit by this team has no effect, since the unit is dead or belongs to the same team.</summary>
    protected bool Ignores(int team) => hitPoints == null || hpSystem.IsDead || team == hpSystem.Team;

    /// <summary>Shows the damage as a number next to the unit.</summary>
    protected void ShowNumber(float damage, ColliderType part) =>
        SendToUI(Message.Hit, damage, hpSystem.Transform.Position, hpSystem.Transform, part);

    /// <summary>Takes hit points without telling the other participants.</summary>
    protected void SubtractHitPoints(int performerId, float damage)
    {
        hitPoints.current -= damage;
        if (Debugger.IsAttached) Log.Info($"{hpSystem.Name} process '{damage}'! HP: '{hitPoints.current}'", hpSystem);
        if (hitPoints.current <= 0) Die(performerId, null, ColliderType.None);
    }
}

/// <summary>The usual processor. It applies the damage for all participants, and then tells the unit and the screen about the hit.</summary>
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

/// <summary>Processor for the player's unit in a single-player game. A hit counts the same on every part of the body.</summary>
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

/// <summary>Processor for all units but the player's in a single-player game. The screen shows the damage of each hit as a number.</summary>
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

/// <summary>Processor for a unit that another participant simulates. It sends the player's hits to the master, who takes the hit points.</summary>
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
