namespace Vrex;

/// <summary>
/// Holds the units in play and the one that the player controls. Methods about players, teams and bonuses do nothing in this
/// class; games override those that they need.
/// </summary>
public class GameManager : StaticBehaviour, IGameManager
{
    /// <summary>Metres within which <see cref="GetAngleTech"/> finds a unit.</summary>
    const float Sight = 60;

    /// <summary>Whether the match has several players. Nothing reads it yet.</summary>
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

    /// <summary>Returns the nearest other unit; null if there is none.</summary>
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

    /// <summary>
    /// Returns the other unit with the highest score. The score is calculated from where the unit looks and the way to the
    /// other one. Called in every frame, so it must leave no garbage.
    /// </summary>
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

/// <summary>Holds the units in play and the one that the player controls.</summary>
public interface IGameManager : IStatic
{
    /// <summary>The unit that the player controls; null if there is none.</summary>
    IUnitController? Current { get; }
    Transform? CurrentTransform { get; }

    /// <summary>Returns the player's index in the ranking of the match, 0 for the first; -1 if there is none.</summary>
    int GetPosition(IPlayer player);

    /// <summary>Returns the id of the team's effect; -1 if there is none.</summary>
    int GetEffect(int team);

    /// <summary>Returns the material of the team's units; null if the team has none.</summary>
    Material? GetMaterial(int team);
    Color GetColor(int team);

    /// <summary>Prepares a unit for the match and returns its controller; null if the game doesn't need that.</summary>
    /// <param name="dataUnitId">Id of the unit's skin in the profile.</param>
    /// <param name="isMe">Whether the player on this computer controls the unit.</param>
    IUnitController? PrepareToBattle(SceneObject unit, string dataUnitId, bool isMe, int team);
    void SetCurrent(IUnitController controller);

    /// <summary>Adds a unit to those in play.</summary>
    void AddController(IUnitController unit);

    /// <summary>Adds a player to the ranking of the match.</summary>
    void AddPlayer(SceneObject player);

    /// <summary>Removes a player from the ranking of the match.</summary>
    void RemovePlayer(SceneObject player);

    /// <summary>Sets the radius in which a unit acts on others.</summary>
    void SetActionSphere(SceneObject unit, string dataUnitId, int team, float radius);

    /// <summary>Returns the unit that is most directly ahead of this one; null if there is none.</summary>
    IUnitController? GetAngleTech(IUnitController unit);

    /// <summary>Removes a bonus from the level.</summary>
    void RemoveBonus(SceneObject bonus);

    /// <summary>Returns the bonus nearest to a position; null if there is none.</summary>
    Transform? GetNearBonus(Vector3 position);
}

/// <summary>Marks a player of a match.</summary>
public interface IPlayer;
