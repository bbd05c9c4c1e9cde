using Vrex;

namespace Framework.Tests.Model;

public class SettingsTests
{
    static Settings Make(params (SettingName Name, Clamper Value)[] values)
    {
        var settings = new Settings();
        foreach (var (name, value) in values) settings.Set(name, value);
        return settings;
    }

    [Fact]
    public void AMissingSettingIsZeroAndNotStored()
    {
        var settings = Make((SettingName.HP, new(5)));
        settings[SettingName.Damage].max = 9;

        Assert.Equal(0, settings[SettingName.Damage].max);
        Assert.Equal(1, settings.Count);
    }

    [Fact]
    public void ArithmeticAppliesToSettingsThatBothSidesHave()
    {
        var one = Make((SettingName.HP, new(5)), (SettingName.Speed, new(2)));
        var hp = one[SettingName.HP];
        var other = Make((SettingName.HP, new(3)), (SettingName.Damage, new(7)));

        Assert.Same(one, one + other);
        Assert.Equal(8, hp.current);
        Assert.False(one.Contains(SettingName.Damage));

        one.Multyply(other);
        Assert.Equal(24, hp.current);
        Assert.Equal(12, (one / 2)[SettingName.HP].current);
        Assert.Equal(1, one[SettingName.Speed].current);
        Assert.Equal(3, other[SettingName.HP].current);

        one.Contact(other);
        Assert.Same(other[SettingName.Damage], one[SettingName.Damage]);
    }

    [Fact]
    public void AssigningAnExistingSettingChangesTheStoredObject()
    {
        var settings = Make((SettingName.HP, new(5)));
        var stored = settings[SettingName.HP];
        var clone = settings.Clone();
        settings[SettingName.HP] = new(9);

        Assert.Same(stored, settings[SettingName.HP]);
        Assert.Equal(9, stored.current);
        Assert.Equal(5, clone[SettingName.HP].current);
    }

    [Fact]
    public void ACoefficientRaisesValuesAndMagazinesAreRoundedToWholeRounds()
    {
        var settings = Make((SettingName.Cage, new(0, 3.5f, 10)), (SettingName.HP, new(0, 3.5f, 10)));
        settings.Koef(Make((SettingName.Cage, new(0, 5, 10)), (SettingName.HP, new(0, 5, 10))));

        Assert.Equal(8, settings[SettingName.Cage].current);
        Assert.Equal(8.5f, settings[SettingName.HP].current);
    }

    [Fact]
    public void SettingsAreReadBackFromTheirDictionary()
    {
        var copy = new Settings(Make((SettingName.Damage, new(1, 2, 3)), (SettingName.HP, new(4))).Serialize());

        Assert.Equal("Damage: 2 | 3\nHP: 4 | 4\n", copy.ToString());
        Assert.Equal("settings.Damage", copy.List[0].Id);
    }

    [Theory, InlineData(0.1234f, "12.3%"), InlineData(0.1225f, "12.2%"), InlineData(0.07f, "7%")]
    public void APercentageHasAtMostOneDecimal(float value, string text) =>
        Assert.Equal(text, new Vrex.Setting(SettingName.Earning, new(value)).ToPercent());

    [Fact]
    public void AddedAndRemovedSettingsUpdateTheSortedListAndTheIndex()
    {
        var settings = new Settings(Make((SettingName.HP, new(4))).Serialize());
        Assert.Single(settings.ItemsSorted);
        settings.Set(SettingName.Speed, new(2));
        Assert.Equal(2, settings.ItemsSorted.Count);

        Assert.Contains("settings.HP", settings.ItemsDict.Keys);
        settings.Remove(SettingName.HP);
        Assert.DoesNotContain("settings.HP", settings.ItemsDict.Keys);
    }
}
