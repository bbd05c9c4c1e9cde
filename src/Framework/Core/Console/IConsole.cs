namespace Vrex;

/// <summary>The developer console.</summary>
public interface IConsole : IStatic
{
    /// <summary>Whether debug output is coloured.</summary>
    bool DebugOn { get; }
}

/// <summary>The commands of the developer console.</summary>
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
