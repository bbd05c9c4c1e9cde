using Vrex;

namespace Framework.Tests.Core;

public class ClamperTests
{
    [Fact]
    public void AValueIsLimitedOnlyOnRequestAndTheMinimumHasPriority()
    {
        var over = new Clamper(0, 10, 5);
        Assert.Equal(10, over.current);
        over.Clamp();
        Assert.Equal(5, over.current);

        var crossed = new Clamper(min: 3, current: 0, max: 1);
        crossed.Set(2);
        Assert.Equal(3, crossed.current);
    }

    [Fact]
    public void OperatorsChangeTheirLeftOperand()
    {
        var left = new Clamper(1, 4, 10);
        var right = new Clamper(1, 20, 5);

        Assert.Same(left, left + right);
        Assert.Equal((2, 15, 15), Values(left));
        Assert.Equal((1, 20, 5), Values(right));

        Assert.Equal((2, 5, 15), Values(left - 10));
        Assert.Equal((-4, -4, -30), Values(left * -2));
    }

    [Fact]
    public void PercentIsZeroWithoutARangeAndMayExceedOne()
    {
        Assert.Equal(0, new Clamper(2, 7, 2).Percent);
        Assert.Equal(1.5f, new Clamper(0, 15, 10).Percent);
    }

    [Fact]
    public void AClamperCanBeComparedWithNullAndNumbers()
    {
        Clamper? missing = null;
        Assert.True(missing == null);
        Assert.True(new Clamper(5) > 4);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("""{ "min": -1, "current": 0.1, "max": 10 }""")]
    public void AClamperIsReadBackFromJsonUnchanged(string? byHand)
    {
        var text = byHand ?? JsonHelper.ToJSON(new Clamper(-1, 0.1f, 10).Serialize());
        Assert.Equal((-1, 0.1f, 10), Values(new Clamper(JsonHelper.FromJSON(text))));
    }

    [Theory]
    [InlineData(SettingName.Speed, "36 km/h")]
    [InlineData(SettingName.Damage, "2 - 10.9")]
    [InlineData(SettingName.AngularSpeed, "10°/sec")]
    [InlineData(SettingName.HP, "10")]
    public void AValueIsShownWithTheUnitOfItsSetting(SettingName setting, string expected) =>
        Assert.Equal(expected, new Clamper(2.7f, 3, 10.9f).ToString(setting));

    static (float, float, float) Values(Clamper clamper) => (clamper.min, clamper.current, clamper.max);
}
