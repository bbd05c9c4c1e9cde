using System.Runtime.CompilerServices;

namespace Testing;

/// <summary>Gives all tests the same language and time zone, whatever those of this machine are. Every test program contains this class.</summary>
static class TestEnvironment
{
    [ModuleInitializer]
    internal static void Set()
    {
        Environment.SetEnvironmentVariable("LC_ALL", "en_US.UTF-8");
        // Makes .NET use Coordinated Universal Time. Unlike the variable TZ, it also has an effect on Windows.
        AppContext.SetSwitch("System.TimeZoneInfo.Invariant", true);
    }
}
