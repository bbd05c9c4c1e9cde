namespace Vrex;

/// <summary>The developer console.</summary>
public interface IConsole : IStatic
{
    /// <summary>Whether debug output is coloured.</summary>
    bool DebugOn { get; }
}
