using System.Text.Json;
using System.Text.RegularExpressions;
using Vrex;

namespace Framework.Tests.UI;

/// <summary>Checks the texts of all games.</summary>
public sealed partial class TextsTests : IDisposable
{
    static readonly Language[] offered =
        [Language.English, Language.Russian, Language.German, Language.French, Language.Spanish, Language.Italian, Language.Portuguese, Language.Turkish];

    static readonly JsonDocumentOptions lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    readonly TemporaryFolder folder = new();
    readonly Play play = new();

    public void Dispose()
    {
        play.Dispose();
        folder.Dispose();
    }

    public static TheoryData<string, string> Places => new() { { "common", "src/Framework" }, { "merge", "src/Games/Merge" } };

    /// <summary>Keys are found in calls of Translate, in LocalizationLabel components, and by the prefixes label_, lbl_ and c_.</summary>
    [Theory]
    [MemberData(nameof(Places))]
    public void EveryTextKeyIsTranslatedIntoEveryLanguage(string content, string code)
    {
        var texts = Start(content);
        var root = Path.GetDirectoryName(ContentFolder.FullPath)!;
        var keys = KeysIn(Path.Combine(root, code), "*.cs", KeyInCode()).Concat(KeysIn(Path.Combine(ContentFolder.FullPath, content), "*.json", KeyInContent()));
        var items = texts.Serialize();
        var missing =
            from key in items.Keys.Union(keys)
            from language in offered
            where items.GetValueOrDefault(key) is not Dictionary<string, object?> item || item.GetValueOrDefault(language.ToSmall()) is null or ""
            select $"{key} in {language}";
        Assert.Empty(missing);
    }

    /// <summary>A game reads the common texts and its own. If two have the same key, one of them is silently lost.</summary>
    [Fact]
    public void NoTextKeyExistsTwice()
    {
        var repeated =
            from game in Directory.GetDirectories(ContentFolder.FullPath).Select(Path.GetFileName)
            where game != "common"
            from texts in TextsOf("common").Concat(TextsOf(game)).GroupBy(text => text.Key)
            where texts.Count() > 1
            select $"{game}: {texts.Key}";
        Assert.Empty(repeated);
    }

    /// <summary>A space before a punctuation mark must be a no-break space (U+00A0). French needs one before some marks.</summary>
    [Fact]
    public void NoLineCanBeginWithAPunctuationMark()
    {
        var loose =
            from folder in Directory.GetDirectories(ContentFolder.FullPath).Select(Path.GetFileName)
            from text in TextsOf(folder)
            from translation in text.Languages.EnumerateObject()
            let words = translation.Value.GetString()!
            where LooseMark().IsMatch(words) || translation.Name == "FR" && FrenchMarkWithoutSpace().IsMatch(words)
            select $"{folder}: {text.Key} in {translation.Name}: {words}";
        Assert.Empty(loose);
    }

    [Fact]
    public void ApostrophesAndPercentSignsAreWrittenAlikeInAllTexts() => Assert.Empty(
        from folder in Directory.GetDirectories(ContentFolder.FullPath).Select(Path.GetFileName)
        from text in TextsOf(folder)
        from translation in text.Languages.EnumerateObject()
        where (translation.Name == "TR" ? TurkishOddSign() : OddSign()).IsMatch(translation.Value.GetString()!)
        select $"{folder}: {text.Key} in {translation.Name}");

    /// <summary>Such a space is for a mark that code adds, and the code adds the space, too. The player would see both.</summary>
    [Fact]
    public void NoTextEndsWithANoBreakSpace() => Assert.Empty(
        from folder in Directory.GetDirectories(ContentFolder.FullPath).Select(Path.GetFileName)
        from text in TextsOf(folder)
        from translation in text.Languages.EnumerateObject()
        where translation.Value.GetString()!.EndsWith('\u00a0')
        select $"{folder}: {text.Key} in {translation.Name}");

    [Theory]
    [InlineData(Language.English, "1 day", "2 days", "11 days", "21 days", "112 days")]
    [InlineData(Language.Russian, "1 день", "2 дня", "11 дней", "21 день", "112 дней")]
    [InlineData(Language.French, "1 jour", "2 jours", "11 jours", "21 jours", "112 jours")]
    [InlineData(Language.Turkish, "1 gün", "2 gün", "11 gün", "21 gün", "112 gün")]
    public void WordsAfterANumberHaveTheRightPluralForm(Language language, params string[] expected)
    {
        Start("common").SetSystemLanguage(language);
        Assert.Equal(expected, new long[] { 1, 2, 11, 21, 112 }.Select(days => ExtensionMethods.GetLocatizedInclination(days, "days", withNumber: true)));
    }

    [Fact]
    public void ADurationIsWrittenInWords()
    {
        Start("common").SetSystemLanguage(Language.English);
        Assert.Equal("01h 02m ", 3725.GetTimeString(2, shortening: true));
        Assert.Equal("45 s.", 45.GetTimeString(shortening: true, dots: true, spaceAfterNumber: true));
        Assert.Equal("1day 01hour 01minute 01second", 90061.GetTimeString());
        Assert.Equal("90061seconds", 90061.GetTimeString(secondsOnly: true));
        Assert.Equal(["1m 15s", "2h 05m", "1d 1h"], [75.ToTimeFull(), 7500.ToTimeFull(), 90061.ToTimeFull()]);
    }

    [Fact]
    public void TheChosenLanguageIsRestoredAfterARestart()
    {
        Start("common").SetSystemLanguage(Language.German);
        Game.Close();

        Open("common");
        var label = new SceneObject("label").Add<Label>();
        label.Object.Add<LocalizationLabel>(localized => localized.key = "inclination_days_1");
        Play.Frames(1);
        Assert.Equal("day", label.Text);
        Play.Wait(1);

        Assert.Equal("Tag", label.Text);
    }

    Localization Start(string content)
    {
        Open(content);
        Play.Wait(1);
        return (Localization)ExtensionsBase.Instance(StaticType.Localization)!;
    }

    void Open(string content)
    {
        Game.Reset();
        foreach (var name in new[] { content, "common" }.Distinct()) Resources.Mount(new FolderRoot(Path.Combine(ContentFolder.FullPath, name)));
        DataFolder.Current = new DataFolder(folder.Path);
        Play.Open("scenes/start");
    }

    /// <summary>Returns the texts of a content folder. A key that is written twice is returned twice.</summary>
    static IEnumerable<(string Key, JsonElement Languages)> TextsOf(string folder)
    {
        var files = new DirectoryInfo(Path.Combine(ContentFolder.FullPath, folder, "texts"));
        return
            from file in files.Exists ? files.GetFiles("*.json") : []
            from text in JsonDocument.Parse(File.ReadAllText(file.FullName), lenient).RootElement.EnumerateObject()
            select (text.Name, text.Value);
    }

    static IEnumerable<string> KeysIn(string folder, string files, Regex pattern) =>
        from file in Directory.EnumerateFiles(folder, files, SearchOption.AllDirectories)
        from Match match in pattern.Matches(File.ReadAllText(file))
        select match.Groups["key"].Value;

    [GeneratedRegex(@" [!?:;»…—]|« ")]
    private static partial Regex LooseMark();

    [GeneratedRegex(@"'|\s%")]
    private static partial Regex OddSign();

    [GeneratedRegex(@"'|[\d}]\s*%")]
    private static partial Regex TurkishOddSign();

    [GeneratedRegex(@"[^\u00a0!?][!?;»]|[^\u00a0]:(?!\d)|«[^\u00a0]")]
    private static partial Regex FrenchMarkWithoutSpace();

    [GeneratedRegex("""(?<!\$)"(?<key>[^"{}]+)"\.Translate\(\)|"(?<key>(label|lbl|c)_\w+)(?![\w{])""")]
    private static partial Regex KeyInCode();

    [GeneratedRegex("""LocalizationLabel":\s*\{\s*"key":\s*"(?<key>[^"]+)|"(?<key>(label|lbl|c)_\w+)""")]
    private static partial Regex KeyInContent();
}
