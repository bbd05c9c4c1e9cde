using static Shooter.Tests.ShooterGame;

namespace Shooter.Tests;

/// <summary>Parts of the shop that the lobby does not use, in their gallery scene.</summary>
public sealed class ShopGalleryTests : RunningGame
{
    public ShopGalleryTests() : base("shooter") => Start(Play.Begin);

    protected override void Open()
    {
        Display.Size = new(1280, 720);
        ShooterGallery.Mount();
        Play.Open("counter");
        Play.Wait(1);
    }

    [Fact]
    public void TheUnlockNoticeIsShownOnlyForALockedSoldier()
    {
        Tell(Message.EntityUpdated, new Unit { State = ItemShopState.Priced });
        Assert.False(Shows("Lock"));

        Tap("Soldiers/Stranger");

        Assert.Equal("Points needed to unlock: 250", TextOf("Lock/Text"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void EachSoldierRemembersHisOwnWeapon()
    {
        Tap("Soldiers/Stranger");
        Tap("Weapons/Gumballer");
        Tap("Soldiers/Pip");
        Tap("Weapons/Corker");
        Assert.Equal(1, Account.GetWeaponIdInSlot(WeaponSlot.Secondary));

        Tap("Soldiers/Stranger");

        Assert.Equal(2, Account.GetWeaponIdInSlot(WeaponSlot.Secondary));
        Assert.Equal(2, DataFolder.Current.Preferences.Get("_Unit_1_Weapon_2_Weapon", -1));
    }
}
