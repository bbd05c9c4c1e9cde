namespace Testing;

/// <summary>
/// For the few things that the stepped clock cannot drive: another thread, a socket, another process. A test waits for
/// them until they are done. The limit only ends one that hangs, and is far beyond what the busiest machine needs.
/// </summary>
public static class Patience
{
    static readonly TimeSpan longest = TimeSpan.FromMinutes(5);

    public static void Until(Func<bool> done)
    {
        if (!SpinWait.SpinUntil(done, longest)) throw new TimeoutException("What the test waits for does not come to an end.");
    }
}
