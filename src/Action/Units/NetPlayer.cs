namespace Vrex;

/// <summary>Says whose unit this is. Hit points, controllers and rules ask it, and never the network.</summary>
public interface INetPlayer : ISender
{
    /// <summary>The player at this screen controls it.</summary>
    bool IsMine { get; }

    /// <summary>This participant simulates it.</summary>
    bool IsLocal { get; }
    int PlayerID { get; }
    int TeamID { get; set; }
    int WeaponId { get; }
    string NickName { get; }
    Vector3 LookPoint { get; }
    Transform Transform { get; }
    ISync? Sync { get; }

    void SetStats(StatisticParameter parameter, float delta);
}

/// <summary>What both kinds of identity have in common.</summary>
public abstract class NetPlayerBase : SenderBehaviour, ISubscriber
{
    public IUnitController? Controller => field = field.AliveOrNull() ?? Get<IUnitController>();
    public virtual int WeaponId => 0;
    public virtual Vector3 LookPoint => Vector3.Zero;
    public override string Description { get => "[StaticPattern] "; set { } }

    public void SetStats(StatisticParameter parameter, float delta) { }
    public virtual void Reaction(Message message, object?[] parameters) { }
}

/// <summary>The identity of a unit in a game without a network. Team 0 is the player's.</summary>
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

/// <summary>The identity of a unit in a match: what its <see cref="ISync"/> says. Until it has one it is local, nameless and of team 0.</summary>
public class SimpleNetPlayer : NetPlayerBase, INetPlayer
{
    ISync? sync;

    public bool IsMine => Controller?.IsMine == true;
    public bool IsLocal => Sync?.IsLocal != false;

    /// <summary>0 until somebody has read <see cref="Sync"/>.</summary>
    public int PlayerID => sync?.ViewID ?? 0;
    public int TeamID { get => Sync?.Team ?? 0; set { } }
    public string NickName => Sync?.NickName ?? "";
    public ISync? Sync => sync = sync.AliveOrNull() ?? Get<ISync>();
}
