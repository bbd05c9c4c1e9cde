namespace Vrex;

/// <summary>Identity of a unit: its player, team and name. Hit points, controllers and rules read it instead of asking the network.</summary>
public interface INetPlayer : ISender
{
    /// <summary>Whether the player on this computer controls the unit.</summary>
    bool IsMine { get; }

    /// <summary>Whether this computer simulates the unit. True for its own player and for the bots that it runs.</summary>
    bool IsLocal { get; }
    int PlayerID { get; }
    int TeamID { get; set; }

    /// <summary>Catalogue id of the weapon in the unit's hands; 0 if unknown.</summary>
    int WeaponId { get; }
    string NickName { get; }

    /// <summary>The point that the unit looks at, in world space.</summary>
    Vector3 LookPoint { get; }
    Transform Transform { get; }

    /// <summary>Network state of the unit; null in a game without a network.</summary>
    ISync? Sync { get; }

    /// <summary>Adds to one of the player's match statistics, such as frags.</summary>
    void SetStats(StatisticParameter parameter, float delta);
}

/// <summary>Base class for the identity of a unit. By default the unit has no weapon and no point to look at.</summary>
public abstract class NetPlayerBase : SenderBehaviour, ISubscriber
{
    public IUnitController? Controller => field = field.AliveOrNull() ?? Get<IUnitController>();
    public virtual int WeaponId => 0;
    public virtual Vector3 LookPoint => Vector3.Zero;
    public override string Description { get => "[StaticPattern] "; set { } }

    /// <summary>Does nothing, since <see cref="Statistics"/> counts what the player does.</summary>
    public void SetStats(StatisticParameter parameter, float delta) { }
    public virtual void Reaction(Message message, object?[] parameters) { }
}

/// <summary>Identity of a unit in a game without a network. Team 0 is the player's.</summary>
public class SingleNetPlayer : NetPlayerBase, INetPlayer
{
    public bool IsMine => TeamID == 0;
    public bool IsLocal => true;
    public int PlayerID { get; set; }
    public int TeamID { get; set; }
    public string NickName { get; set; } = "";
    public ISync? Sync => null;

    protected override void OnFirstFrame() => NickName = $"Player {TeamID}";
}

/// <summary>Identity of a unit in a match, read from its <see cref="ISync"/>. Without one the unit counts as local, nameless and of team 0.</summary>
public class SimpleNetPlayer : NetPlayerBase, INetPlayer
{
    ISync? sync;

    public bool IsMine => Controller?.IsMine == true;
    public bool IsLocal => Sync?.IsLocal != false;

    /// <summary>Network id of the unit; 0 until <see cref="Sync"/> has been read for the first time.</summary>
    public int PlayerID => sync?.ViewID ?? 0;
    public int TeamID { get => Sync?.Team ?? 0; set { } }
    public string NickName => Sync?.NickName ?? "";
    public ISync? Sync => sync = sync.AliveOrNull() ?? Get<ISync>();
}
