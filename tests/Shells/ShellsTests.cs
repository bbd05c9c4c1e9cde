namespace Shells.Tests;

public class ShellsTests
{
    const string Deck = """
        { "ReferencesContainerCards": {
          "cards": { "items": [{ "id": "cards.0" }, { "id": "cards.1", "suit": 1 }, { "id": "cards.2", "suit": 2 }, { "id": "cards.3", "suit": 3, "cardValue": 12 }] },
          "slots": { "items": [{ "id": "slots.house" }] }
        } }
        """;

    [Fact]
    public void TheTankGameOpensItsLoginPageAndSavesTheCommonData()
    {
        using var game = new UnfinishedGame(
            ("SystemInstantiator/Profile.json",
                """{ "ProfilePanzers": { "registrationDate": { "referenceType": "Longs", "referenceId": "longs.registrationDate" } }, "PortalsController": {}, "Vrex.Test": {} }"""),
            ("SystemInstantiator/ReferencesContainer.json",
                """{ "ReferencesContainerPanzers": { "resources": "records/usual-resources", "longs": "records/usual-longs", "scenes": { "items": [{ "id": "scenes.dunes" }] } } }"""),
            ("UI/Parts/Loading/LoadingScreen.json", """{ "PANZERS.WindowLoadingScreen": { "pages": ["Loading"], "hideOnStart": false } }"""));
        game.Resource("gold").Set(250d);
        game.Return();

        Assert.Equal((Page.Login, 250), (CurrentPage, game.Resource("gold").AmountValue));
        Assert.Equal("scenes.dunes", ExtensionsBase.GetRefs<ReferenceScenes>(ReferenceType.Scenes)!.Items[0].Id);
        Assert.NotNull(ExtensionsBase.GetRefs<ReferenceRanks>(ReferenceType.Ranks));
        Assert.Null(ExtensionsBase.GetRefs<ReferenceCollection>(ReferenceType.Weapons));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void ARotatorTurnsAtItsSpeedAndDoesNotFall()
    {
        using var play = new Play();
        var wheel = new SceneObject("Wheel").Add<Rotator>(rotator => rotator.RotationSpeed = 90).Transform;
        Play.Wait(1);
        Assert.Equal(0, Vector3.Distance(Vector3.UnitX, wheel.Up), 0.1);
        Assert.Equal(Vector3.Zero, wheel.Position);
    }

    [Fact]
    public void ACardRecordIsReadBackFromItsDictionary()
    {
        using var play = new Play();
        var (form, cards) = (new ReferenceCard { Suit = 3, CardValue = 12 }.Serialize(), new ReferenceCards());
        var card = Assert.IsType<ReferenceCard>(cards.CreateItem(form));
        Assert.Equal((3, 12, ReferenceType.Cards), (card.Suit, card.CardValue, card.Type));
        form.Remove("value");
        card = Assert.IsType<ReferenceCard>(cards.CreateItem(form));
        Assert.Equal((3, 0), (card.Suit, card.CardValue));
    }

    [Fact]
    public void OnlyTheOpenStateOfACardIsSavedAndItsSuitDeterminesItsColour()
    {
        using var game = new UnfinishedGame(("SystemInstantiator/ReferencesContainer.json", Deck));
        var (dealt, loaded) = (new DataCards(), new DataCards());
        dealt.Init();
        var card = (DataCard)dealt.Items[2];
        card.IsOpen = true;
        card.InHouse = true;
        card.InDeck = true;
        card.IsOnTop = true;
        card.NumberInColmn = 4;
        loaded.Load(JsonHelper.FromJSON(JsonHelper.ToJSON(dealt.Serialize())));

        Assert.All([dealt, loaded], cards => Assert.Equal(
            [("0", true, false), ("1", true, false), ("2", false, true), ("3", false, false)],
            cards.Items.Cast<DataCard>().Select(each => (each.Id, each.Color, each.IsOpen))));
        card = Assert.IsType<DataCard>(loaded.Items[2]);
        Assert.Equal((false, false, false, 0), (card.InHouse, card.InDeck, card.IsOnTop, card.NumberInColmn));
        Assert.Equal(4, Enumerable.Range(0, 100).Select(_ => loaded.Random).Distinct().Count());
        Assert.Single(ExtensionsBase.GetRefs<ReferenceSlots>(ReferenceType.CardSlots)!.Items);
    }

    /// <summary>Running game with the common content and the few files of an unfinished game.</summary>
    sealed class UnfinishedGame : RunningGame
    {
        public UnfinishedGame(params (string, string)[] files) : base("shells", files) => Start(Play.Begin);
    }
}
