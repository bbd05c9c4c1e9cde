using Vrex.UI;
using static Shooter.Tests.ShooterGame;

namespace Shooter.Tests;

/// <summary>The soldier in the lobby and his outfit.</summary>
public sealed class OutfitTests : IDisposable
{
    const string WeaponButton = "UI/Windows/Hand/Weapon/Disc";

    readonly ShooterGame game = InLobby();

    public void Dispose() => game.Dispose();

    static SceneObject Soldier => Scene.FindComponents<IUnitsLoader>().Single().CurrentUnit!;
    static List<ItemCustomizationSlot> Rows => Scene.FindComponents<ItemCustomizationSlot>();
    static string[] Worn => [.. Soldier.Get<CustomizationToon>()!.Slots.Select(slot => slot.CurrentItem!.Name.Translate())];

    static void OpenOutfit()
    {
        Tap("Menu/Doors/Outfit");
        Play.Wait(0.5);
    }

    [Fact]
    public void TheArrowsChangeTheOutfitAndItIsSaved()
    {
        OpenOutfit();
        Assert.Equal("Plum", TextOf("Outfit/Panel/Skin/Worn"));

        Play.Tap(Play.MiddleOf(Rows[0].previousButton!.Object));
        Play.Tap(Play.MiddleOf(Rows[3].nextButton!.Object));
        Tap("Outfit/Panel/Skin/Previous");
        Check();

        game.Crash();
        SceneNavigator.GoTo("scenes/lobby");
        WaitForScene("scenes/lobby");
        OpenOutfit();
        Check();

        static void Check()
        {
            Assert.Equal(["Propeller cap", "Field jacket", "Bedroll", "Trainers"], Worn);
            Assert.Equal(Worn, Rows.Select(row => row.currentItem!.Text));
            Assert.Equal("Lemon", TextOf("Outfit/Panel/Skin/Worn"));
        }
    }

    [Fact]
    public void TheOutfitWindowShowsAnotherSoldierAndARandomOutfit()
    {
        Play.Tap(Play.MiddleOf(Scene.FindComponents<ItemUnit>()[2].Object));
        OpenOutfit();
        Assert.Equal("3_rex", Soldier.Name);
        var before = Worn;

        Tap("Outfit/Panel/Random");

        Assert.NotEqual(before, Worn);
        Assert.Equal(Worn, Rows.Select(row => row.currentItem!.Text));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void EachSoldierKeepsHisOwnOutfitAndHisPortraitShowsIt()
    {
        var row = Scene.FindComponents<ItemUnit>();
        string[] first = [.. Faces()];
        var pip = Worn;
        Choose(1);
        var mitzi = Worn;
        Assert.Empty(pip.Intersect(mitzi));

        OpenOutfit();
        Play.Tap(Play.MiddleOf(Rows[0].nextButton!.Object));
        Play.Tap(Play.MiddleOf(Rows[2].nextButton!.Object));
        var changed = Worn;
        Play.Strike(Key.Escape);
        Play.Wait(1);
        Assert.Equal([first[0], first[2]], [Faces()[0], Faces()[2]]);
        Assert.NotEqual(first[1], Faces()[1]);

        Choose(0);
        Assert.Equal(pip, Worn);
        Choose(1);
        Assert.Equal([changed[0], mitzi[1], changed[2], mitzi[3]], Worn);
        Assert.Empty(game.Errors);

        string[] Faces() => [.. row.Select(portrait => portrait.icon!.Picture!.Name)];

        void Choose(int place)
        {
            Play.Tap(Play.MiddleOf(row[place].Object));
            Play.Wait(0.5);
        }
    }

    [Fact]
    public void TheButtonOnTheWeaponOpensTheChoiceOfWeaponsOnlyOnTheBasePage()
    {
        OpenOutfit();
        Assert.Null(Scene.Find(WeaponButton));
        Play.Strike(Key.Escape);
        Play.Wait(1);
        var heard = Listen();

        Play.Tap(WeaponButton);

        var held = WeaponStack.Article(WeaponStack.Gumballer);
        Assert.Equal([MessageType.Request, ItemShopType.ItemPrimary, 0, true, held], heard.Of(Message.SelectItem)[0]);
        Assert.Equal([WeaponSlot.Primary, true], heard.Of(Message.HighlightItem)[0]);
    }

    [Fact]
    public void TheWeaponShownInTheLobbyIsRemovedBeforeABattle()
    {
        var shown = Assert.Single(Soldier.GetAllBelow<ModelWeapon>());
        Fight("sandpit");
        Assert.False(shown.IsAlive());
    }
}
