namespace Vrex;

/// <summary>
/// Keeps the units in play and the one that the player controls. The games that fight fill in what else they need to
/// know of players, teams and bonuses.
/// </summary>
public class GameManager : StaticBehaviour, IGameManager
{
    /// <summary>How far ahead a unit is still seen.</summary>
    const float Sight = 60;

    public bool multiplayer;

    protected readonly List<IUnitController> units = [];

    public override StaticType StaticType => StaticType.GameManager;
    public virtual IUnitController? Current { get; private set; }
    public virtual Transform? CurrentTransform => Current?.Transform;

    public virtual void SetCurrent(IUnitController controller)
    {
        Current = controller;
        Log.Info($"Set current: [{controller.Name.FormatString("color:cyan")}]", controller.Transform);
        Event(Message.Choose, controller, controller.Transform);
    }

    public virtual void AddController(IUnitController unit) => units.Add(unit);
    public void RemoveController(IUnitController unit) => units.Remove(unit);

    /// <summary>The nearest other unit.</summary>
    public IUnitController? GetNearTech(IUnitController unit) => BestFor(unit, static (_, way) => -way.Length());

    public virtual IUnitController? GetAngleTech(IUnitController unit) =>
        BestFor(unit, static (forward, way) => way.Length() <= Sight ? Vector3.Dot(forward, way) / way.Length() : float.NegativeInfinity);

    public virtual int GetPosition(IPlayer player) => -1;
    public virtual Transform? GetNearBonus(Vector3 position) => null;
    public virtual int GetEffect(int team) => -1;
    public virtual void AddPlayer(SceneObject player) { }
    public virtual Color GetColor(int team) => Color.White;
    public virtual void RemoveBonus(SceneObject bonus) { }
    public virtual void RemovePlayer(SceneObject player) { }
    public virtual Material? GetMaterial(int team) => null;
    public virtual IUnitController? PrepareToBattle(SceneObject unit, string dataUnitId, bool isMe, int team) => null;
    public virtual void SetActionSphere(SceneObject unit, string dataUnitId, int team, float radius) { }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    /// <summary>The first of the others that score highest, by where the unit looks and the way to them. Units ask in every frame, so it leaves no garbage.</summary>
    IUnitController? BestFor(IUnitController unit, Func<Vector3, Vector3, float> scoreOf)
    {
        var (position, forward) = (unit.Transform.Position, unit.Transform.Forward);
        var (best, highest) = ((IUnitController?)null, float.NegativeInfinity);
        foreach (var other in units)
            if (other != unit && other.IsAlive() && scoreOf(forward, other.Transform.Position - position) is var score && score > highest)
                (best, highest) = (other, score);
        return best;
    }
}

/// <summary>Knows the units in play and the one that the player controls.</summary>
public interface IGameManager : IStatic
{
    IUnitController? Current { get; }
    Transform? CurrentTransform { get; }

    /// <summary>The player's place in the match, -1 where there is none.</summary>
    int GetPosition(IPlayer player);

    /// <summary>The id of the team's effect, -1 for none.</summary>
    int GetEffect(int team);

    /// <summary>What the team's units wear.</summary>
    Material? GetMaterial(int team);
    Color GetColor(int team);
    IUnitController? PrepareToBattle(SceneObject unit, string dataUnitId, bool isMe, int team);
    void SetCurrent(IUnitController controller);
    void AddController(IUnitController unit);
    void AddPlayer(SceneObject player);
    void RemovePlayer(SceneObject player);
    void SetActionSphere(SceneObject unit, string dataUnitId, int team, float radius);

    /// <summary>The unit most nearly ahead of this one.</summary>
    IUnitController? GetAngleTech(IUnitController unit);
    void RemoveBonus(SceneObject bonus);
    Transform? GetNearBonus(Vector3 position);
}

/// <summary>Marks a player of a match.</summary>
public interface IPlayer;
