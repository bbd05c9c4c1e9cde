namespace Vrex;

/// <summary>Owner and team of a unit's hit points, read from its net player.</summary>
public class HitPointsSystemHandler : DescribedBehaviour, IHitPointsSystemHandler
{
    public bool IsMine => Player?.IsMine == true;
    public int Team => Player?.TeamID ?? Spawn.NoTeam;
    public int OwnerID => Player?.PlayerID ?? 0;

    INetPlayer? Player => field = field.AliveOrNull() ?? Get<INetPlayer>();

    public void Reaction(Message message, object?[] parameters) { }
}

/// <summary>Owner and team of a unit's hit points.</summary>
public interface IHitPointsSystemHandler : ISubscriber
{
    bool IsMine { get; }
    int Team { get; }

    /// <summary>Network id of the player to whom the unit belongs.</summary>
    int OwnerID { get; }
}

/// <summary>Armour of an object, for other components to read.</summary>
public class ArmorValue : Component
{
    public float armorValue;

    public float Value { get => armorValue; set => armorValue = value; }
}
