using ZuTools;

namespace Framework.Tests.UI.Toolkit;

public class ToolBoxTests
{
    const string Red = "<color=#ff0000>", End = "</color>";

    enum Wind { North = 0, South = 1, None = -1 }

    class Crate
    {
        public int weight = 3;
        public string? name = null;
        public List<object?> goods = [1, null];
    }

    [Theory]
    [InlineData("Gold: 1,250 and 3", "Gold: " + Red + "1,250" + End + " and " + Red + "3" + End)]
    [InlineData("<size=40>a7</size>", "<size=40>a" + Red + "7</size>" + End)]
    [InlineData("<b>12</b>", "<b>" + Red + "12</b>" + End)]
    [InlineData("v1.5.", "v" + Red + "1.5." + End)]
    [InlineData("a, b.", "a, b.")]
    [InlineData("", "")]
    public void NumbersInATextAreColouredButNotThoseInTags(string text, string colored) => Assert.Equal(colored, ZuToolBox.ColorText(text, new(1, 0, 0)));

    [Theory]
    [InlineData(12, "12", "12", "12")]
    [InlineData(1000, "1.000", "1 000", "1k")]
    [InlineData(1050, "1.050", "1 050", "1k")]
    [InlineData(1500, "1.500", "1 500", "1.5k")]
    [InlineData(999999, "999.999", "999 999", "999.9k")]
    [InlineData(123456789, "123.456.789", "123 456 789", "123456.7k")]
    public void AmountsAreGroupedOrShortened(long value, string dotted, string spaced, string shortened) =>
        Assert.Equal((dotted, spaced, shortened), (ZuToolBox.ToDottedString(value), ZuToolBox.CurrencyFormat(value), ZuToolBox.CurrencyFormat(value, true)));

    [Fact]
    public void EnumerationValuesWrapAroundAndAreParsed()
    {
        Assert.Equal([Wind.North, Wind.South, Wind.None], ZuToolBox.ListFromEnum<Wind>());
        Assert.Equal((Wind.None, Wind.North, Wind.South), (ZuToolBox.EnumMath<Wind>(0, -1), ZuToolBox.EnumMath<Wind>(2, 1), ZuToolBox.EnumMath<Wind>(0, 1)));
        Assert.Equal((true, true, false, false), (ZuToolBox.Enamable<Wind>("South"), ZuToolBox.Enamable<Wind>(1), ZuToolBox.Enamable<Wind>("south"), ZuToolBox.Enamable<Wind>(null)));
        Assert.Equal([Wind.South, Wind.North, Wind.None], ZuToolBox.AddEnumValues([Wind.South]));
    }

    [Theory, InlineData(2, 3, "c"), InlineData(1, 1, "b"), InlineData(-4, 0, "a"), InlineData(0, -1, null), InlineData(4, 9, null)]
    public void ARandomPickStaysWithinItsRange(int from, int to, string? picked) =>
        Assert.Equal(picked, ZuToolBox.GetAtRandom<string>(["a", "b", "c"], from, to));

    [Fact]
    public void ListHelpersCutAndPrintLists()
    {
        int[] numbers = [0, 1, 2, 3, 4, 5];
        Assert.Equal([2, 3, 4], ZuToolBox.SubList(numbers, 2, 3));
        Assert.Equal([4, 5], ZuToolBox.SubList(numbers, 4));
        Assert.Equal([0], ZuToolBox.SubList(numbers, -1, 2));
        Assert.Empty(ZuToolBox.SubList(numbers, 7));
        Assert.Equal(int.MinValue, ZuToolBox.GetMax([]));
        Assert.Equal([true, false, false, true], ZuToolBox.StringToListOfBool("1a01"));
        Assert.Equal("List(3): { 1 a NULL}", ZuToolBox.ToStringF(new List<object?> { 1, "a", null }));
        Assert.Equal("Crate\n{\n   weight: 3\n   goods: List(2): { 1 NULL}\n}\n", ZuToolBox.ToStringF(new Crate(), includeProperties: false));
        Assert.Equal("ship", ZuToolBox.ToStringF("ship", includeProperties: false));
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", ZuToolBox.GetMD5Hash("abc"));
        Assert.Equal((0, 1, 1, 2), (ZuToolBox.Value10Degree(10), ZuToolBox.Value10Degree(10.5), ZuToolBox.Value10Degree(100), ZuToolBox.Value10Degree(101)));
    }
}
