namespace Vrex;

/// <summary>Registers an opponent's unit as a possible target while it lives. Lets the player's own vehicle choose targets automatically.</summary>
public class TargetRegistration : DescribedBehaviour, ISubscriber
{
    /// <summary>Stored, since an object that is being destroyed no longer returns its components.</summary>
    IUnitController? unit;

    public void Reaction(Message message, object?[] parameters)
    {
        if (message is Message.Destroy or Message.Respawn) Offer(message == Message.Respawn);
    }

    protected override void OnFirstFrame()
    {
        unit = Get<IUnitController>();
        Get<IHitPointsSystem>()?.AddSubscriber(this);
        if (Get<PController>() is { } vehicle) vehicle.findNear = vehicle.IsMine;
        Offer(true);
    }

    protected override void OnDestroyed() => Offer(false);

    void Offer(bool lives)
    {
        if (unit == null || ActionServices.GameManager is not GameManager manager) return;
        manager.RemoveController(unit);
        if (lives && unit.Team != BattleSetup.PlayersTeam) manager.AddController(unit);
    }
}
