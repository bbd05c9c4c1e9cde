using Vrex.CROWD;

namespace Hero.Tests;

/// <summary>Tests of windows that appear only in scenes of the gallery.</summary>
public class GalleryTests
{
    const string Gallery = "UI/Gallery/";

    static DataSeasons Seasons => ExtensionsBase.GetDatas<DataSeasons>(ReferenceType.Seasons)!;

    [Fact]
    public void ASeasonCanBeBoughtAndPlayedAndIsSaved()
    {
        using var game = new GalleryGame("seasons");
        Tap("ToSeasons");
        Assert.Equal(("Summer", false, ""), (TextOf("Seasons/Panel/Name"), Shows("Seasons/Panel/Play"), TextOf("Seasons/Panel/Buy/Label")));
        Tap("Seasons/Panel/Left");
        Assert.Equal(("Winter", false), (TextOf("Seasons/Panel/Name"), Shows("Seasons/Panel/Play")));
        Tap("Seasons/Panel/Buy");
        Pay();
        Play.Wait(1);
        Tap("Seasons/Panel/Play");
        Assert.Equal(Page.GameMode, CurrentPage);
        Assert.Empty(game.Errors);

        Seasons.Current = Seasons.GetById(2);
        game.Return();
        Assert.Equal([(false, false), (false, false), (true, true)], Seasons.All.Select(season => (season.Bought, season.Current)));
    }

    [Fact]
    public void ReopeningTheSeasonsShowsTheSelectedOneAndBrowsesOnFromTheLastOneShown()
    {
        using var game = new GalleryGame("seasons");
        Tap("ToSeasons");
        Tap("Seasons/Panel/Right");
        Tell(Message.RequestPage, Page.Base);
        Tap("ToSeasons");
        Assert.Equal("Summer", TextOf("Seasons/Panel/Name"));
        Tap("Seasons/Panel/Right");
        Assert.Equal("Winter", TextOf("Seasons/Panel/Name"));
    }

    [Theory]
    [InlineData("jumping.purchases.amber", "", false)]
    [InlineData("jumping.purchases.amber", "requirements.none", true)]
    [InlineData("", "", true)]
    public void ASeasonWithAProductIsAvailableOnlyThroughARequirement(string product, string requirement, bool isAvailable)
    {
        using var game = new GalleryGame("seasons");
        var season = new DataSeason("9", new ReferenceSeason { purchaseId = product, requirement = new() { id = requirement } });
        Assert.Equal(isAvailable, season.Available(game.Player));
    }

    [Fact]
    public void ANewSeasonShowsThePictureOfItsProduct()
    {
        using var game = new GalleryGame("seasons");
        Tell(Message.RequestPage, Page.NewSeason, game.Get<DataPurchase>(ReferenceType.Purchases, "jumping.purchases.frost"));
        Play.Wait(0.5);
        Assert.Same(Resources.Load<Picture>("UI/Icons/Seasons/frost"), Play.Find(Gallery + "NewSeason/Panel/Icon").Get<Image>()!.Picture);
        Tap("NewSeason/Panel/Try");
        Assert.Equal(Page.Base, CurrentPage);
    }

    [Theory]
    [InlineData(11, 3)]
    [InlineData(2, 2)]
    [InlineData(0, 0)]
    public void TheRentOfferShowsUpToThreeMissingHeroesAndUnlocksNone(int missing, int offered)
    {
        using var game = new GalleryGame("rent");
        foreach (var hero in Heroes.PickRandomMissing(11 - missing)) hero.Bought = true;
        Tap("ToOffer");
        var heroes = Scene.FindComponents<ItemSkinOffer>().ConvertAll(item => item.Hero!);
        Assert.Equal((offered, offered == 0), (heroes.Distinct().Count(hero => !hero.Bought), Shows("Offer/Panel/AllOwned")));

        Tap(offered > 0 ? "Offer/Panel/Heroes/ItemSkinOffer/Choose" : "Offer/Panel/Close");
        Assert.Equal((Page.Base, missing), (CurrentPage, Heroes.PickRandomMissing(12).Count));
    }

    [Fact]
    public void TheOlderMenuShowsTheBestScoreOutsideARunAndTheCurrentOneDuringIt()
    {
        using var game = new GalleryGame("older-menu");
        game.Get<DataLong>(ReferenceType.Longs, "longs.score.best").Set(90);
        Scene.FindComponent<WindowMainMenu>()!.UpdateData();
        Assert.Equal(("90", false), (TextOf("Menu/Best/Amount"), Shows("Menu/Score")));
        Tell(Message.ToBattle);
        Battle.Score = 7;
        Battle.StageProgress = 0.5f;
        Assert.Equal(("7", 0.5f, false), (TextOf("Menu/Score"), Play.Find(Gallery + "Menu/Way").Get<Slider>()!.Value, Shows("Menu/Best")));
    }

    [Fact]
    public void TheDeveloperPanelOpensThePickedStage()
    {
        using var game = new GalleryGame("developer");
        Scene.FindComponent<PanelDevelopment>()!.UpdateData();
        Tap("Picker/Open");
        var entries = Play.Find(Gallery + "Picker/List").Transform.Children;
        Assert.Equal((Stages.Reference!.Items.Count, "[5] Crumble"), (entries.Count, entries[4].Object.GetBelow<Label>()!.Text));
        Play.Tap(Play.MiddleOf(entries[4].Object));
        Play.Wait(1);
        Assert.Equal(("stages.5", "Stage 5"), (Stages.Current!.ReferenceId, Windows.TextOf("Menu/Start/Play/Stage")));
    }

    static bool Shows(string path) => Scene.Find(Gallery + path) != null;
    static string TextOf(string path) => Play.Find(Gallery + path).Get<Label>()!.Text;

    static void Tap(string path)
    {
        Play.Tap(Gallery + path);
        Play.Wait(0.5);
    }

    /// <summary>The game in a scene of the gallery, in the menu before the third stage.</summary>
    sealed class GalleryGame : RunningGame
    {
        readonly string scene;

        public GalleryGame(string scene) : base("hero")
        {
            this.scene = scene;
            Start(Play.Begin);
            Stages.CurrentStage = 2;
            Play.Tap("UI/Windows/PrivacyPolicy/Panel/Agree");
            Play.Wait(1);
        }

        protected override (string Path, string Text)[] Files
        {
            get
            {
                var folder = Path.Combine(ContentFolder.FullPath, "../tests/Hero/gallery");
                return [.. new FolderRoot(folder).Files.Select(file => (file, File.ReadAllText(Path.Combine(folder, file))))];
            }
        }

        protected override void Open()
        {
            Play.Open(scene);
            Play.Wait(1);
        }
    }
}
