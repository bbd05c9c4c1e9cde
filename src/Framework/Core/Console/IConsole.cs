namespace Vrex;

/// <summary>Console for developers, in which they enter cheats.</summary>
public interface IConsole : IStatic
{
    /// <summary>Whether log lines are coloured.</summary>
    bool DebugOn { get; }
}

/// <summary>Commands of the console.</summary>
public enum Cheat
{
    None = 0,
    Debug = 1,
    Credits = 2,
    Expa = 3,
    Suicide = 4,
    GameType = 5,
    SetMap = 6,
    Slomo = 7,
}
