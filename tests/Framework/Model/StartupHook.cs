using Framework.Tests.Model;

/// <summary>Called by .NET at the start of the process that will be killed.</summary>
static class StartupHook
{
    public static void Initialize() => KilledGameTests.SaveForever();
}
