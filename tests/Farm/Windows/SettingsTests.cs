using Vrex.UI;

namespace Farm.Tests;

/// <summary>Tests the settings, languages and statistics, and that all windows fit the screen.</summary>
public class SettingsTests : WindowTest
{
    /// <summary>Pages whose texts and panels are tested.</summary>
    static readonly Page[] pages =
    [
        Page.Market, Page.NextSeason, Page.IdleResult, Page.BonusSun, Page.SunResult, Page.BonusCloud, Page.Chain, Page.DailyBonus, Page.Quests,
        Page.Settings, Page.Language, Page.Stat, Page.AdsError,
    ];

    [Fact]
    public void AChosenLanguageIsAppliedAtOnceAndSaved()
    {
        Tap("CornerRight/Settings");
        Tap(Panel("Settings", "Screen/Language"));
        Assert.Equal("Türkçe", TextOf(Panel("Language", "List/Turkish/Label")));
        Tap(Panel("Language", "List/German"));
        Assert.Equal((Page.Settings, "Einstellungen"), (CurrentPage, TextOf(Panel("Settings", "Title/Label"))));
        Return();
        Assert.Equal(Language.German, ExtensionMethods.Localization!.CurrentLanguage);
    }

    [Fact]
    public void TheRatingButtonDisappearsAfterARating()
    {
        game.Get<DataBool>(ReferenceType.Bools, "bools.rateUs").Set(false);
        Tap("CornerRight/Settings");
        foreach (var button in new[] { Panel("Settings", "Links/Restore"), Panel("Settings", "Links/Rate"), "RateUs/Panel/Stars/4", "RateUs/Panel/Rate" }) Tap(button);
        Assert.False(Shows(Panel("Settings", "Links/Rate")));
        Assert.Empty(game.Complaints);
    }

    [Theory, InlineData(7199.9, "119", "Minutes played"), InlineData(35999, "599", "Minutes played"), InlineData(36000, "10", "Hours played")]
    public void TheStatisticsShowThePlayTimeInMinutesAndFromTenHoursOnInHours(double seconds, string value, string caption)
    {
        game.Farm.AddGold(1500);
        Tap("CornerRight/Settings");
        game.Resource("time").Set(seconds);
        Part<Button>(Panel("Settings", "Links/Statistics")).Clicked.Send();
        var time = Part<StatRow>(Panel("Statistics", "List/stat_hours"));
        Assert.Equal((value, caption, "1.500k"), (time.value.Text, time.label.Text, TextOf(Panel("Statistics", "List/stat_totalGold/Value"))));
        Play.Strike(Key.Escape);
        Assert.Equal(Page.Settings, CurrentPage);
    }

    [Fact]
    public void EveryPageIsTranslatedWhenTheLanguageChangesAndShowsNoTextKeys()
    {
        game.Weather("rain").Activate();
        game.Farm.ChainStep();
        Assert.Empty(Languages.LabelsLeftBehind(() =>
        {
            foreach (var page in pages)
            {
                Request(page);
                Assert.DoesNotContain(Scene.FindComponents<Label>(), label => label.Text.Contains('_') || label.Text.Contains('{'));
            }
        }));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void EveryTextFitsItsLabelInEveryLanguage()
    {
        var texts = ExtensionMethods.Localization!;
        var tooLong = new List<string>();
        for (var i = 0; i < 6; i++) game.Plant(i);
        foreach (var language in texts.GetAvailableLanguages())
        {
            texts.SetSystemLanguage(language);
            foreach (var page in pages)
            {
                Request(page);
                tooLong.AddRange(Scene.FindComponents<Label>().Where(label => label.Object.Path.Contains("Stage/Panel") && !Fits(label)).Select(label => label.Text));
            }
        }
        Assert.Empty(tooLong.Distinct());
    }

    [Fact]
    public void EveryPanelFitsTheScreenAtEveryWindowSize()
    {
        foreach (var (width, height) in new[] { (1280, 720), (1024, 768), (800, 800), (600, 880), (450, 1000) })
        {
            Resize(width, height);
            foreach (var page in pages)
            {
                Request(page);
                var stage = Scene.FindComponents<ScaleToFit>().Single(scaleToFit => scaleToFit.Object.Name == "Stage");
                var panel = stage.Object.Find("Panel")!.Transform;
                var room = stage.Transform.Size;
                var reach = Vector2.Abs(panel.LocalPosition.AsVector2()) + panel.Size / 2;
                Assert.True(reach.X <= room.X / 2 && reach.Y <= room.Y / 2, $"{page} at {width} x {height}: {reach} from the middle of {room}");
            }
        }
    }

    [Theory, InlineData(1280, 800), InlineData(450, 800)]
    public void TurningTheWindowThereAndBackLeavesEveryPageAsItWas(int width, int height)
    {
        game.Plant(0);
        foreach (var page in pages.Append(Page.Shop).Append(Page.Crops).Append(Page.Plant))
        {
            Resize(width, height);
            Request(page);
            Play.Wait(1);
            var before = Layout();
            Resize(height, width);
            Resize(width, height);
            // Some things bob up and down meanwhile.
            Assert.DoesNotContain(before.Zip(Layout()), pair => Vector4.Distance(pair.First.Place, pair.Second.Place) > 3);
            Request(Page.Base);
        }

        static List<(string Path, Vector4 Place)> Layout() =>
            [.. Scene.FindComponents<Label>().Select(label => (label.Object.Path, new Vector4(label.Transform.Position.AsVector2(), label.Transform.Size.X, label.Transform.Size.Y)))];
    }

    [Fact]
    public void StatisticsWithoutAValueShowZeroAndTheirPicture()
    {
        var window = Part<WindowStat>("Statistics");
        window.keys = ["stat_quests", "stat_gifts_opened", "stat_gifts_sent"];
        Request(Page.Stat);
        Assert.Equal([("0", true), ("0", true), ("0", true)], window.Object.GetAllBelow<StatRow>().Select(row => (row.value.Text, row.icon.Picture != null)));
    }

    /// <summary>Returns whether a label's text fits. A label that is always as wide as its text must fit into its row instead.</summary>
    static bool Fits(Label label)
    {
        var place = label.Transform;
        if (label.Object.Get<SizeFitter>() == null) return label.Lines.All(line => line.Width <= place.Size.X + 1);
        return place.Parent!.Children.Where(part => part.Object.Active).Sum(part => part.Size.X) <= place.Parent.Size.X;
    }
}
