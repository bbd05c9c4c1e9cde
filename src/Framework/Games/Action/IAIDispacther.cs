namespace Vrex;

/// <summary>Brings bots into the match.</summary>
public interface IAIDispacther : IStatic
{
    /// <summary>The names that bots can have.</summary>
    List<string> Nicks { get; }
}
