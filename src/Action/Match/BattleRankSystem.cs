namespace Vrex;

/// <summary>Turns the player's frags into ranks that last for one battle.</summary>
public interface IBattleRankSystem : IStatic
{
    /// <summary>The frags that the present rank takes.</summary>
    int GetData();
}
