using System.Globalization;

namespace Engine.Tests;

public class RichTextTests
{
    /// <summary>Returns the parts of a formatted text, separated by "|". After the text of each part follow "b" for bold, "i" for italic, its size and its colour.</summary>
    static string Describe(string text)
    {
        List<TextRun> runs = [];
        RichText.Split(text, new(0, text.Length, Size: 10, Bold: false), runs);
        return string.Join("|", runs.Select(run =>
            text.Substring(run.Start, run.Length) + (run.Bold ? " b" : "") + (run.Italic ? " i" : "")
            + (run.Size != 10 ? string.Create(CultureInfo.InvariantCulture, $" {run.Size}") : "")
            + (run.Color is { } color ? $" {color.R * 255:F0},{color.G * 255:F0},{color.B * 255:F0},{color.A * 255:F0}" : "")));
    }

    [Fact]
    public void StrippingTagsKeepsEverythingElse() =>
        Assert.Equal("List<int> is 3 > 2", RichText.StripTags("List<int> <color=magenta>is <b>3</b></color> > <color=#0000ffff>2</color>"));

    [Theory]
    [InlineData("Set sail", "Set sail")]
    [InlineData("a<b>b<i>c</i></b>d", "a|b b|c b i|d")]
    [InlineData("<size=20.5>big<size=5>small</size>big</size>", "big 20.5|small 5|big 20.5")]
    [InlineData("<color=#2b1d4e80>half<color=white>full</color></color>", "half 43,29,78,128|full 255,255,255,255")]
    [InlineData("a<b></b>c", "a|c")]
    [InlineData("<b>never closed", "<b>never closed")]
    [InlineData("<b>one<b>two</b>", "<b>one|two b")]
    [InlineData("<b>crossed<i>tags</b></i>", "crossed<i>tags b|</i>")]
    [InlineData("<color=nocolour>x</color> <size=-3>y</size> <size=1e9>z</size>", "<color=nocolour>x</color> <size=-3>y</size> <size=1e9>z</size>")]
    [InlineData("1 < 2 <> </> <b", "1 < 2 <> </> <b")]
    [InlineData("<big>x</big>", "<big>x</big>")]
    public void OnlyCompletePairsOfKnownTagsFormatAText(string text, string runs) => Assert.Equal(runs, Describe(text));

    [Fact]
    public void TagsInAnEscapedNameHaveNoEffect()
    {
        var name = RichText.Escape("</color><b>Hook</b>");

        Assert.Equal($"by |{name} 240,68,79,255", Describe($"by <color=red>{name}</color>"));
    }

    [Fact]
    public void TenThousandNestedTagsCauseNoError() =>
        Assert.Contains("deep", Describe(string.Concat(Enumerable.Repeat("<b>", 10000)) + "deep" + string.Concat(Enumerable.Repeat("</b>", 10000))));
}
