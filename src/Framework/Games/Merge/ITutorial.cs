namespace Vrex;

/// <summary>Says whether the tutorial is over.</summary>
public interface ITutorial : IStatic
{
    bool IsComplete { get; }
}
