using System.Runtime.CompilerServices;

namespace Testing;

/// <summary>Runs all tests as on an English system, whatever the language of this one. Every test program contains this class.</summary>
static class SystemLocale
{
    [ModuleInitializer]
    internal static void Set() => Environment.SetEnvironmentVariable("LC_ALL", "en_US.UTF-8");
}
