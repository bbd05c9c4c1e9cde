namespace Ricochet.Tests;

/// <summary>The real range, kept in real files.</summary>
public sealed class RicochetGame : RunningGame
{
    public RicochetGame() : base("ricochet") => Start(Play.Begin);
}
