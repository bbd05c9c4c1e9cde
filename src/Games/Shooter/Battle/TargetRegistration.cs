namespace Vrex;

/// <summary>Lets the player's vehicle pick its targets, and offers it those of the other side for as long as they live.</summary>
public class TargetRegistration : DescribedBehaviour, ISubscriber
{
    /// <summary>Kept, since an object that is going no longer hands out its components.</summary>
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
