using static Shooter.Tests.ShooterGame;

namespace Shooter.Tests;

public class ProfileTests
{
    static Preferences Stored => DataFolder.Current.Preferences;

    [Fact]
    public void CreditsAndExperienceAreSavedAtOnceAndUpdateTheRank()
    {
        using var game = new ShooterGame();
        Assert.Equal((3000, 0, 3, "Player"), (Account.Credits, Account.Expa, Account.Slots, Account.Login));
        Assert.Equal(3000, game.Resource("credits").Value);

        Account.Credits = 40;
        Account.AddExpa(1000);
        Assert.Equal((40, 3), (game.Resource("credits").Value, MonoBehaviourBase.RankSystem!.Current!.Level));

        game.Crash();
        Assert.Equal((40, 40, 3), (Account.Credits, game.Resource("credits").Value, MonoBehaviourBase.RankSystem!.Current!.Level));
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("1", 40, 0)]
    [InlineData("", 40, 0)]
    [InlineData("0", 3000, 1)]
    public void OnlyAnotherSaveVersionResetsTheProfileAndLeavesABackup(string stored, int credits, int copies)
    {
        using var game = new ShooterGame();
        Account.Credits = 40;
        SaveKey.Version.Set(stored);

        game.Crash();

        Assert.Equal((credits, "1"), (Account.Credits, SaveKey.Version.Get("")));
        Assert.Equal(copies, Directory.GetFiles(game.Folder, "*.old").Count(file => File.ReadAllText(file).Contains("40")));
    }

    [Theory]
    [InlineData(Cheat.Credits, 12.9f, 12, 0, 1)]
    [InlineData(Cheat.Expa, -3.7f, 3000, -3, 1)]
    [InlineData(Cheat.Slomo, 2f, 3000, 0, 0)]
    public void TheConsoleSetsCreditsAndExperience(Cheat cheat, float value, int credits, int expa, int announced)
    {
        using var game = new ShooterGame();
        var heard = Listen();

        ExtensionsBase.Event(StaticType.Console, Message.Cheat, cheat, value);

        Assert.Equal((credits, expa, announced), (Account.Credits, Account.Expa, heard.Of(Message.UpdateProfileInfo).Count));
    }

    [Fact]
    public void WeaponSlotsStartWithTheDefaultWeaponsAndSaveTheChosenOnes()
    {
        using var game = new ShooterGame();
        var heard = Listen();
        Assert.False(Account.ItemUsed(8));
        Assert.Equal((8, -1), (Account.GetWeaponIdInSlot(WeaponSlot.Grenade), Account.GetWeaponIdInSlot(WeaponSlot.Secondary)));
        Assert.True(Account.ItemUsed(8));

        Tell(Message.WeaponChase, WeaponSlot.Secondary, 17);
        Tell(Message.StackWeaponTaken, WeaponSlot.Primary, 4);
        Account.SetItemIdToSlot(CustomizeType.Head, 2);

        Assert.Equal([WeaponSlot.Primary, 4], heard.Of(Message.ProfileWeaponChase).Single());
        game.Crash();
        Assert.Equal((17, 4), (Stored.Get("_Weapon_2_Weapon", 0), Account.GetWeaponIdInSlot(WeaponSlot.Primary)));
        Assert.Equal(2, Account.GetItemIdInSlot(CustomizeType.Helmet));
    }

    [Fact]
    public void MessagesWithoutAnIdDoNotChangeTheProfile()
    {
        using var game = new ShooterGame();
        Tell(Message.HeroChase, 2);
        var heard = Listen();

        Tell(Message.WeaponChase, Account);
        Tell(Message.HeroChase, Account.Transform);

        Assert.Equal((2, false), (Account.UnitID, Stored.Has("_Weapon_0_Weapon")));
        Assert.Equal([Message.WeaponChase, Message.HeroChase], heard.Heard.Select(one => one.Message));
        Assert.DoesNotContain(game.Lines, line => line.Text.Contains("weapon with id 0"));
    }
}
