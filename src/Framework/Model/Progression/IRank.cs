namespace Vrex;

/// <summary>A rank of the player, reached with experience.</summary>
public interface IRank
{
    Action? OnUpdate { get; set; }
    string Name { get; }
    Picture? IconSprite { get; }

    /// <summary>The experience at which the rank begins.</summary>
    double Cost { get; }

    /// <summary>From this rank's cost to that of the next.</summary>
    Clamper? Expa { get; set; }

    /// <summary>Counted from 1.</summary>
    long Level { get; set; }

    /// <summary>The prices whose payment gives what the rank brings.</summary>
    ReferenceCollection? Rewards { get; }
    string Icon { get; }
}
