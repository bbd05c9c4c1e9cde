namespace Vrex;

/// <summary>Turns experience into ranks.</summary>
public interface IRankSystem : IStatic
{
    /// <summary>Missing until the profile has loaded.</summary>
    IRank? Current { get; }

    IRank? GetRank(int index);

    /// <summary>The rank that this much experience gives.</summary>
    IRank? GetRank(double current);
}
