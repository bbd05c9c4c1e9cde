using Vrex.UI;
using static Shooter.Tests.ShooterGame;

namespace Shooter.Tests;

public sealed class LobbyTests : IDisposable
{
    readonly ShooterGame game = InLobby();

    public void Dispose() => game.Dispose();

    static List<T> Shown<T>() where T : class => Scene.FindComponents<T>();

    static void Open(string door)
    {
        Tap("Menu/Doors/" + door);
        Play.Wait(0.5);
    }

    [Fact]
    public void TheAccountPanelFollowsCreditsAndExperience()
    {
        Assert.Equal(("3,000", "Recruit"), (TextOf("Shared/Account/Credits/Amount"), TextOf("Shared/Account/Player/Rank")));
        var bar = Find("Shared/Account/Player/Experience/Fill").Get<Image>()!;

        (Account.Expa, Account.Credits) = (550, 12450);
        Assert.Equal(("12,450", "Private", 0.5f), (TextOf("Shared/Account/Credits/Amount"), TextOf("Shared/Account/Player/Rank"), bar.Amount));

        (Account.Expa, Account.Credits) = (9000, 0);
        Assert.Equal(("General", 1), (TextOf("Shared/Account/Player/Rank"), bar.Amount));
    }

    [Fact]
    public void TheChosenSoldierIsShownAndSavedAndTheListHasNoDuplicates()
    {
        Play.Tap(Play.MiddleOf(Shown<ItemUnit>()[1].Object));
        Open("Maps");
        Play.Strike(Key.Escape);

        Assert.Equal(["Pip", "Mitzi", "Rex"], Shown<ItemUnit>().Select(item => item.title!.Text));
        Assert.Equal("Mitzi", TextOf("Numbers/Panel/Title"));
        Assert.Equal(["Health", "Speed", "Front paint", "Side paint", "Rear paint"], Shown<ItemSetting>().Select(row => row.key!.Text));

        game.Crash();
        SceneNavigator.GoTo("scenes/lobby");
        WaitForScene("scenes/lobby");
        Assert.Equal([false, true, false], Shown<ItemUnit>().Select(item => item.Get<Toggle>()!.Checked));
        Assert.Equal("Mitzi", TextOf("Numbers/Panel/Title"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void SettingsThatAreZeroOrSkippedAreNotListed()
    {
        var window = Shown<WindowUnitInfo>().Single();
        (window.key, window.skipSettings) = (SaveKey.Weapon, [SettingName.RPM]);
        var numbers = new Settings { [SettingName.Scope] = new(0), [SettingName.RPM] = new(60), [SettingName.Damage] = new(8, 10, 12) };

        Tell(Message.EntityUpdated, new Unit { primaryWeapon = new() { title = "weapon_rifle", Settings = numbers } });
        Play.Frames(1);

        Assert.Equal("Gumballer", TextOf("Numbers/Panel/Title"));
        Assert.Equal([("Damage", "8 - 12")], Shown<ItemSetting>().Select(row => (row.key!.Text, row.value!.Text)));
    }

    [Fact]
    public void TheLastMapCannotBeDeselectedAndARestartSelectsAllMaps()
    {
        Open("Maps");
        foreach (var card in Shown<ItemMap>()) Play.Tap(Play.MiddleOf(card.Object));
        Tap("Maps/Close");
        Open("Maps");

        Assert.Equal([false, false, false, true], Shown<ItemMap>().Select(card => card.toggle.Checked));
        Assert.Equal("CODE NAME: Sandpit\nLOCATION: Garden\nRANK: Recruit", Shown<ItemMap>()[0].title!.Text);
        Assert.Equal("Packages/Scenes/tank_pit", Maps.GetRandomMap());

        game.Crash();
        Assert.All(Maps.GetMapsByType(MapType.Battle), map => Assert.True(map.IsAvailable));
    }

    [Fact]
    public void EscapeGoesBackOnePageAndOnTheBasePageAsksBeforeQuitting()
    {
        Tap("Menu/Settings");
        foreach (var page in new[] { Page.Base, Page.ApplyExit, Page.Base, Page.ApplyExit })
        {
            Escape();
            Assert.Equal((page, false), (CurrentPage, Device.QuitRequested));
        }

        Play.Wait(0.5);
        Tap("Shared/ApplyExit/Panel/Leave");
        Assert.True(Device.QuitRequested);
    }

    [Fact]
    public void TheMouseSensitivityIs100AtFirstAndIsSaved()
    {
        const string Line = "UI/Windows/Shared/Settings/Panel/Switches/Mouse/";
        Assert.Equal(100, Pace());
        Tap("Menu/Settings");
        Play.Wait(0.5);

        Play.Drag(Line + "Pace/Track/Way/Knob", Line + "Label");
        Play.Strike(Key.Escape);
        game.Crash();

        Assert.Equal(10, Pace());

        static float Pace() => ((IOptions)ExtensionsBase.Instance(StaticType.Options)!).GetValue(OptionType.MouseSensitivity);
    }

    [Fact]
    public void TheLanguageCanBeChosenFromTheListInTheSettings()
    {
        const string Choice = "Shared/Settings/Panel/Switches/Language/Choice";
        Tap("Menu/Settings");
        Play.Wait(0.5);
        Tap(Choice);

        Play.Tap(Play.MiddleOf(Find($"{Choice}/List").Transform.Children[2].Object));
        Play.Strike(Key.Escape);

        Assert.Equal("Waffen", TextOf("Menu/Doors/Weapons/Label"));
    }

    [Fact]
    public void TheLobbyIsTranslatedWhenTheLanguageChanges() => Assert.Empty(Languages.LabelsLeftBehind(() =>
    {
        Open("Maps");
        Play.Strike(Key.Escape);
        Open("Weapons");
        Play.Strike(Key.Escape);
        Open("Outfit");
        Play.Strike(Key.Escape);
        Tap("Menu/Settings");
    }));
}
