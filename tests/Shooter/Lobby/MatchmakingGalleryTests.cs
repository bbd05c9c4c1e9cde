using Vrex.UI;
using static Shooter.Tests.ShooterGame;

namespace Shooter.Tests;

/// <summary>Windows that no lobby uses, in the gallery's scene for matchmaking.</summary>
public sealed class MatchmakingGalleryTests : RunningGame
{
    public MatchmakingGalleryTests() : base("shooter") => Start(Play.Begin);

    protected override void Open()
    {
        Display.Size = new(1280, 720);
        ShooterGallery.Mount();
        Play.Open("matchmaking");
        Play.Wait(1);
    }

    [Theory]
    [InlineData("Server", Message.ServerClick)]
    [InlineData("Local", Message.LocalClick)]
    public void EitherTheProgressOnTheServerOrTheLocalOneCanBeChosen(string button, Message choice)
    {
        var heard = Listen();
        Tell(Message.RequestPage, Page.ServerData, Page.CloakRoom,
            new Dictionary<string, object?> { ["credits"] = 12, ["unseen"] = 1 }, new Dictionary<string, object?> { ["credits"] = 7.5 });
        Play.Frames(1);
        Assert.Equal(("12", "7.5"), (TextOf("ServerData/Server/Label"), TextOf("ServerData/Local/Label")));

        Tap("ServerData/" + button);

        Assert.Single(heard.Of(choice));
        Assert.Equal(Page.CloakRoom, CurrentPage);
    }

    [Fact]
    public void TheWaitingPanelShowsPlayersAndCountdownUntilTheBattleStarts()
    {
        Assert.False(Shows("Waiting"));
        Tap("Buttons/Join");
        Tell(Message.Connected);
        Assert.Equal(("1", false), (TextOf("Waiting/Count"), Shows("Waiting/Timer")));

        Tell(Message.NetMessageReceive, NetEvent.PrepareToStartBattle, 5);
        Assert.Equal("5", TextOf("Waiting/Timer"));

        Tell(Message.NetMessageReceive, NetEvent.StartBattle);
        Assert.False(Shows("Waiting"));
    }

    [Fact]
    public void TheStartButtonOfTheGlobalMapWorksOnce()
    {
        Tap("Buttons/World");
        Tap("GlobalMap/Start");
        Assert.Equal((Page.Battle, false), (CurrentPage, Scene.FindComponent<WindowGlobalMap>(evenInactive: true)!.startBattleButton!.Interactable));
    }

    [Fact]
    public void TheCloakroomCanBeClosedAndItsSetsListArticlesOfTheCatalogue()
    {
        Tap("Buttons/Cloakroom");
        Tap("Cloakroom/Close");
        Tell(Message.ShowWindowRequest, false);

        Assert.Equal((false, false), (Shows("Cloakroom"), Shows("Camera")));
        Assert.Same(Catalogue.GetShopEntityByID(2), Scene.FindComponent<SetsContainer>()!.Sets[0].ElementsSet[0]);
        Assert.False(ExtensionsBase.Exists(StaticType.SetsContainer));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(SettingName.HP, "75%", "Gumballer")]
    [InlineData(SettingName.Cage, "75", "Empty")]
    public void APlayerParameterShowsOnlyItsSettingAndForTheMagazineTheWeaponsName(SettingName setting, string shown, string weapon)
    {
        var panel = new SceneObject("Panel").Add<PlayerParameter>(made =>
        {
            made.setting = setting;
            made.key = new();
            made.valueCurrent = new();
            made.valueMax = new();
            made.filler = new();
        });

        panel.Reaction(Message.ToBattle, []);
        panel.Reaction(Message.ParameterChanged, [setting, 75.8f, 100f]);
        panel.Reaction(Message.ParameterChanged, [SettingName.Speed, 1f, 2f]);
        panel.Reaction(Message.WeaponUsed, [WeaponSlot.Secondary]);

        Assert.Equal((shown, "100", 0.75f, weapon), (panel.valueCurrent!.Text, panel.valueMax!.Text, panel.filler!.Amount, panel.key!.Text));
    }

    [Fact]
    public void TheFolderOfAnItemIsNamedAfterItsBodyPart()
    {
        var item = ContentData.ReadSaved<ItemEntity>("""{ "title": "head_04", "customizeType": "Helmet" }""", "item")!;
        Assert.Equal(("head_04", "Helmet"), (item.Name, item.Subfolder));
    }
}
