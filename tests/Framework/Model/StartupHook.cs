using Framework.Tests.Model;

/// <summary>The runtime calls this before anything else in a process that is started with it: the one that will be killed.</summary>
static class StartupHook
{
    public static void Initialize() => KillTests.SaveForever();
}
