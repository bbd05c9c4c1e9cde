namespace Framework.Tests.UI;

/// <summary>Changes the device's language until disposed. Takes effect at the next start of the game.</summary>
sealed class DeviceLocale : IDisposable
{
    const string Variable = "LC_ALL";

    readonly string? before = Environment.GetEnvironmentVariable(Variable);

    public DeviceLocale(string locale) => Environment.SetEnvironmentVariable(Variable, locale);

    public void Dispose() => Environment.SetEnvironmentVariable(Variable, before);
}
