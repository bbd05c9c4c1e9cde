namespace Vrex;

/// <summary>Keeps the counters of the hero game.</summary>
public interface IGameController : IStatic
{
    long WinBattleCount { get; set; }
}
