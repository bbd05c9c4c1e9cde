namespace Vrex;

/// <summary>Console for developers, in which they enter cheats.</summary>
public interface IConsole : IStatic
{
    /// <summary>Whether the cheat <see cref="Cheat.Debug"/> is switched on. The console only stores this; log lines don't change.</summary>
    bool DebugOn { get; }
}

/// <summary>Commands of the console.</summary>
public enum Cheat
{
    None = 0,
    /// <summary>Switches <see cref="IConsole.DebugOn"/> on or off.</summary>
    Debug = 1,
    /// <summary>Sets the player's money.</summary>
    Credits = 2,
    /// <summary>Sets the player's experience.</summary>
    Expa = 3,
    Suicide = 4,
    GameType = 5,
    SetMap = 6,
    /// <summary>Sets the speed of game time. 1 is normal.</summary>
    Slomo = 7,
}
