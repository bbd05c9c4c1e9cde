namespace Ricochet.Tests;

/// <summary>Runs the shooting range with its real content and save files.</summary>
public sealed class RicochetGame : RunningGame
{
    public RicochetGame() : base("ricochet") => Start(Play.Begin);
}
