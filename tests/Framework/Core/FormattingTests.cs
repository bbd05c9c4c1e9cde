using Framework.Tests.UI;
using Vrex;

namespace Framework.Tests.Core;

public sealed class FormattingTests : IDisposable
{
    public FormattingTests() => Game.Reset();

    public void Dispose() => Game.Reset();

    [Theory]
    [InlineData(0, 6, false, "0")]
    [InlineData(999_999, 6, false, "999,999")]
    [InlineData(1_000_000, 6, false, "1,000k")]
    [InlineData(1_234_567, 6, false, "1,234k")]
    [InlineData(1.5e12, 6, false, "1,500b")]
    [InlineData(1500, 3, false, "1k")]
    [InlineData(1500, 3, true, "1.0k")]
    [InlineData(2e42, 6, false, "2,000ii")]
    [InlineData(2e45, 6, false, "2,000jj")]
    [InlineData(1e48, 6, false, "1,000kk")]
    [InlineData(-1234567, 6, false, "-1234567")]
    [InlineData(double.NaN, 6, false, "0")]
    [InlineData(double.PositiveInfinity, 6, false, "∞")]
    public void LargeAmountsAreShortenedWithASuffix(double amount, int digits, bool fill, string expected) =>
        Assert.Equal(expected, amount.ToFormatNumber(digits, fill));

    [Theory]
    [InlineData(12.5, "12")]
    [InlineData(999, "999")]
    [InlineData(999.5, "1000")]
    [InlineData(1000, "1.000k")]
    [InlineData(1234, "1.234k")]
    [InlineData(123_456, "123.4k")]
    [InlineData(2.5e15, "2.500aa")]
    [InlineData(1e90, "1.000zz")]
    [InlineData(1e93, "1.000Aa")]
    [InlineData(1e171, "1.000Ba")]
    public void FarmAmountsHaveAFixedNumberOfDigits(double amount, string expected) => Assert.Equal(expected, amount.ToFormatNumberFarm());

    [Theory]
    [InlineData(1.125, "0.##", "1.12")]
    [InlineData(1.375, "0.##", "1.38")]
    [InlineData(1.5, "0.##", "1.5")]
    [InlineData(7.25, "0.#", "7.2")]
    [InlineData(1.125, "0.00", "1.12")]
    public void HalvesAreRoundedToTheEvenDigit(double number, string format, string expected) => Assert.Equal(expected, number.ToDecimal(format));

    [Fact]
    public void WithoutTextsThousandsAreSeparatedAsInTheDevicesLanguage()
    {
        Assert.Equal("1,234", 1234.9.ToFormatNumberSimple());
        Assert.Equal("1 234 007", 1234007L.FormatNumber());
        using var german = new DeviceLocale("de_DE.UTF-8");
        Game.Reset();
        Assert.Equal("1 234", 1234.9.ToFormatNumberSimple());
    }

    [Theory]
    [InlineData(Language.English, "1,234", "1.234k", "+1,234.5 of 0.25", "21.6 km/h", "4.99 USD", "50%", "Version: 2")]
    [InlineData(Language.French, "1 234", "1,234k", "+1 234,5 of 0,25", "21,6 km/h", "4,99 USD", "50%", "Version\u00a0: 2")]
    [InlineData(Language.Turkish, "1 234", "1,234k", "+1 234,5 of 0,25", "21,6 km/h", "4,99 USD", "%50", "Version: 2")]
    public void NumbersPricesAndCaptionsFollowTheLanguageThatThePlayerHasChosen(Language language, params string[] expected)
    {
        var product = new InAppItem("coins", "Coins", 4.99m, "USD");
        new SceneObject("Texts").Add<Localization>(texts => texts.availableLanguages = [language]).SetSystemLanguage(language);
        string[] texts =
        [
            1234.9.ToFormatNumberSimple(), 1234d.ToFormatNumberFarm(), "+{0} of {1}".Translate(1234.5, 0.25f), new Clamper(0, 0, 6).ToString(SettingName.Speed),
            product.Price, "50".AsPercent(), "Version".WithValue("2"),
        ];
        Assert.Equal(expected, texts);
    }

    [Theory]
    [InlineData(75, "01:15")]
    [InlineData(3675, "01:01:15")]
    [InlineData(360_000, "100:00:00")]
    public void AClockShowsHoursOnlyWhenNeeded(int seconds, string expected) => Assert.Equal(expected, seconds.ToTime());

    [Theory]
    [InlineData(-1, 4, false, "<0")]
    [InlineData(59, 4, false, "59")]
    [InlineData(61, 4, false, "01:01")]
    [InlineData(3600, 4, false, "01:00:00")]
    [InlineData(90061, 4, false, "1:01:01:01")]
    [InlineData(5, 4, true, "0:00:00:05")]
    [InlineData(90061, 3, false, "1:01:01:")]
    [InlineData(90061, 2, false, "1:01:")]
    [InlineData(3725, 2, false, "01:02:")]
    [InlineData(3725, 1, false, "01:")]
    [InlineData(0, 1, false, "")]
    [InlineData(5, 0, false, "")]
    public void ADurationShowsTheRequestedNumberOfUnits(int seconds, int periods, bool zeros, string expected) =>
        Assert.Equal(expected, seconds.GetDigitTimeString(periods, zeros));
}
