namespace Vrex;

/// <summary>Answers for a unit's hit points with what its net player says.</summary>
public class HitPointsSystemHandler : DescribedBehaviour, IHitPointsSystemHandler
{
    public bool IsMine => Player?.IsMine == true;
    public int Team => Player?.TeamID ?? Spawn.NoTeam;
    public int OwnerID => Player?.PlayerID ?? 0;

    INetPlayer? Player => field = field.AliveOrNull() ?? Get<INetPlayer>();

    public void Reaction(Message message, object?[] parameters) { }
}

/// <summary>Says whose hit points these are.</summary>
public interface IHitPointsSystemHandler : ISubscriber
{
    bool IsMine { get; }
    int Team { get; }
    int OwnerID { get; }
}

/// <summary>How well a thing is armoured, for whoever asks.</summary>
public class ArmorValue : Component
{
    public float armorValue;

    public float Value { get => armorValue; set => armorValue = value; }
}
