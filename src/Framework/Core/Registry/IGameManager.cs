namespace Vrex;

/// <summary>Knows the units in play and the one that the player controls.</summary>
public interface IGameManager : IStatic
{
    IUnitController? Current { get; }
    Transform? CurrentTransform { get; }

    /// <summary>The player's place in the match, -1 where there is none.</summary>
    int GetPosition(IPlayer player);

    /// <summary>The id of the team's effect, -1 for none.</summary>
    int GetEffect(int team);
    Color GetColor(int team);
    SceneObject? PrepareToBattle(SceneObject unit, string dataUnitId, bool isMe, int team);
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
