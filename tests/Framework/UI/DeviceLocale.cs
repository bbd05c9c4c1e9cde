namespace Framework.Tests.UI;

/// <summary>Lets the device speak a language for the length of a test. It counts from the next start of the game on.</summary>
sealed class DeviceLocale : IDisposable
{
    const string Variable = "LC_ALL";

    readonly string? before = Environment.GetEnvironmentVariable(Variable);

    public DeviceLocale(string locale) => Environment.SetEnvironmentVariable(Variable, locale);

    public void Dispose() => Environment.SetEnvironmentVariable(Variable, before);
}
