/*
 * Checks how the system's language is found and which addresses the device refuses to open.
 * SystemLanguage.Find gets its variables through a function, so the tests need not change the real
 * environment.
 */
namespace Engine.Tests;

public class DeviceTests
{
    /// <summary>
    /// LC_ALL wins over LANG. Encoding and modifier are cut off, so "de_AT.UTF-8" becomes "de-AT",
    /// and the neutral language C counts as "en".
    /// </summary>
    [Theory]
    [InlineData("de_AT.UTF-8", null, "de-AT")]
    [InlineData("ca_ES@valencia", null, "ca-ES")]
    [InlineData("en_US.UTF-8", "ru", "ru")]
    [InlineData("en_US.UTF-8", "C.UTF-8", "en")]
    public void TheLanguageIsReadFromTheEnvironmentVariables(string lang, string? all, string expected) =>
        Assert.Equal(expected, SystemLanguage.Find(name => name switch { "LANG" => lang, "LC_ALL" => all, _ => null }));

    /// <summary>Windows and macOS are asked then, and answer with the user's own language.</summary>
    [Fact]
    public void ALanguageIsAlsoFoundIfTheVariablesAreEmpty() =>
        Assert.Matches(OperatingSystem.IsLinux() ? "^en$" : "^[a-z]{2,3}(-|$)", SystemLanguage.Find(_ => ""));

    /// <summary>
    /// The last address fails because it names a host without a scheme.
    /// </summary>
    [Theory]
    [InlineData("file:///etc/passwd")]
    [InlineData("/usr/bin/env")]
    [InlineData("javascript:alert(1)")]
    [InlineData("example.org")]
    public void OpeningAnAddressThatIsNoWebAddressFails(string address) => Assert.False(Device.OpenUrl(address));
}
