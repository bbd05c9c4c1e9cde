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

/// <summary>The identity of a unit in a game without a network. Team 0 is the player's.</summary>
public class SingleNetPlayer : SenderBehaviour, INetPlayer, ISubscriber
{
    public IUnitController? Controller => field = field.OrNone() ?? Get<IUnitController>();
    public bool IsMine => TeamID == 0;
    public bool IsLocal => true;
    public int PlayerID { get; set; }
    public int TeamID { get; set; }
    public int WeaponId => 0;
    public string NickName { get; set; } = "";
    public Vector3 LookPoint => Vector3.Zero;
    public ISync? Sync => null;
    public override string Description { get => "[StaticPattern] "; set { } }

    public void SetStats(StatisticParameter parameter, float delta) { }
    public void Reaction(Message message, object?[] parameters) { }

    protected override void OnFirstFrame() => NickName = $"Player {TeamID}";
}
