namespace Testing;

/// <summary>
/// Waits for things that do not depend on the game's clock: another thread, a socket or another process. The time limit is
/// so long that only a test that hangs reaches it.
/// </summary>
public static class Patience
{
    static readonly TimeSpan longest = TimeSpan.FromMinutes(5);

    /// <summary>Waits in real time until a condition is true. Throws an exception after five minutes.</summary>
    public static void Until(Func<bool> done)
    {
        if (!SpinWait.SpinUntil(done, longest)) throw new TimeoutException("What the test waits for does not come to an end.");
    }
}
