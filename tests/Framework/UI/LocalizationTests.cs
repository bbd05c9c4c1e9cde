using Vrex;

namespace Framework.Tests.UI;

public sealed class LocalizationTests : IDisposable
{
    const string Texts = """
        {
          "hello": { "EN": "Hello", "FR": "Bonjour", "DE": "Hallo" },
          "bye": { "EN": "Bye", "en": "lost" },
          "foreign": { "DE": "Fremd" },
          "watch": { "EN": "{V} watches, {Q} leaves {0}" },
        }
        """;

    readonly DeviceLocale locale = new("fr_FR.UTF-8");
    readonly Play play = new(("texts/some.json", Texts));

    public void Dispose()
    {
        play.Dispose();
        locale.Dispose();
    }

    [Fact]
    public void AMissingTranslationFallsBackToEnglishAndThenToTheKey()
    {
        var texts = Create();
        Assert.Equal(["Bonjour", "Bye", "foreign", "unknown"], Translated());
        Assert.Contains("'en'", Assert.Single(play.Lines, line => line.Level == LogLevel.Warning && line.Text.Contains("bye")).Text);

        texts.SetSystemLanguage(Language.German);
        Assert.Equal(["Hello", "Bye", "foreign", "unknown"], Translated());
        Assert.Equal("58.16k", 58_160d.ToFormatNumberFarm());
        Assert.False(texts.TryLocalize("", out var none));
        Assert.Equal("none", none);

        static string[] Translated() => ["hello".Translate(), "bye".Translate(), "foreign".Translate(), "unknown".Translate()];
    }

    [Fact]
    public void OnlyExistingTranslationsAreExported()
    {
        var item = new LocalizedItem("new", LocalizationType.Tip, [Language.English, Language.German]);
        item.Deserealize(new() { ["DE"] = "Neu" });
        Assert.Equal("TODO: English", item.GetValue(Language.English));
        Assert.Equal(new() { ["DE"] = "Neu" }, item.Serialize());
    }

    [Theory]
    [InlineData("German", Language.German)]
    [InlineData("german", Language.English)]
    [InlineData("15", Language.English)]
    public void ALanguageIsFoundOnlyByItsExactName(string name, Language language) => Assert.Equal(language, Localization.GetSystemLanguage(name));

    [Fact]
    public void LabelsFollowAChangeOfLanguage()
    {
        var texts = Create();
        var label = new SceneObject("label").Add<Label>();
        label.Object.Add<LocalizationLabel>(localized => localized.key = "hello");
        Play.Frames(1);
        Label[] labels = [label, Labelled(), Labelled(), Labelled(), Labelled()];
        labels[1].Text = "hello".Translate();
        labels[2].SetText(() => $"{"hello".Translate()} 2");
        labels[3].SetText(() => "hello".Translate());
        labels[3].Text = "other";
        labels[4].Text = new string("Bonjour"); // What a player has typed.
        Assert.Equal("Bonjour", label.Text);

        label.Object.Active = false;
        texts.SetSystemLanguage(Language.English);
        Assert.Equal(["Hello", "Hello", "Hello 2", "other", "Bonjour"], labels.Select(one => one.Text));
        texts.SetSystemLanguage(Language.French);
        Assert.Equal(["Bonjour", "Bonjour", "Bonjour 2", "other", "Bonjour"], labels.Select(one => one.Text));

        static Label Labelled() => new SceneObject("label").Add<Label>();
    }

    [Fact]
    public void TextsAndKeyCapsFollowTheKeyboardLayout()
    {
        Create();
        var (hint, cap) = (new SceneObject("hint").Add<Label>(), new SceneObject("cap").Add<Label>());
        hint.SetText(() => "watch".Translate("Pip"));
        cap.Object.Add<KeyLabel>(label => label.keys = [Key.Q, Key.V]);
        Play.Frames(1);
        Assert.Equal(("V watches, Q leaves Pip", "Q V"), (hint.Text, cap.Text));

        KeyboardLayout.Read(static code => "  &é\"'(-è_çà)=  AZERTYUIOP^$  QSDFGHJKLMù² *WXCVBN,;:!"[code]);
        Play.Frames(1);
        Assert.Equal(("V watches, A leaves Pip", "A V"), (hint.Text, cap.Text));
    }

    [Fact]
    public void AllTextsCanBeExportedAndImported()
    {
        var texts = Create();
        texts.Deserealize(new() { ["new"] = new Dictionary<string, object?> { ["EN"] = "TODO: English", ["ukrainian"] = "Новий" } });
        var exported = texts.Serialize();
        Assert.Equal(["hello", "bye", "foreign", "watch", "new"], exported.Keys);
        Assert.Equal(new Dictionary<string, object?> { ["ukrainian"] = "Новий" }, exported["new"]);
    }

    static Localization Create() => new SceneObject("texts").Add<Localization>(texts => texts.availableLanguages = [Language.English, Language.French]);
}
