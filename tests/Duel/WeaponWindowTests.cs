using Vrex.CRESTMOLL;

namespace Duel.Tests;

public class WeaponWindowTests
{
    static List<ItemWeaponCrestmoll> Items => Find("Weapons").GetAllBelow<ItemWeaponCrestmoll>();
    static IEnumerable<bool> InUse => DuelGame.Weapons.Items.Select(weapon => ((DataWeapon)weapon).Used);

    [Fact]
    public void EveryContentFileLoadsWithoutErrors() => Assert.Empty(ContentFiles.ErrorsIn("duel"));

    [Fact]
    public void SavedFilesAreReadAndWrittenBackUnchanged() => Assert.Empty(SavedFiles.ChangedIn("duel"));

    [Fact]
    public void ARemovedContentRecordLosesOnlyItsOwnSavedItem() => Assert.Empty(SavedFiles.FaultsWithoutARecord("duel"));

    [Fact]
    public void TheLoginPageListsTheWeaponsAndTheChosenOneIsSaved()
    {
        using var game = new DuelGame();
        Assert.Equal(Page.Login, CurrentPage);
        Assert.Equal(["Flintlock", "Revolver", "Blunderbuss", "Crossbow"], Items.Select(item => item.title.Text));
        Assert.Equal([true, false, false, false], InUse);
        Play.Tap(Play.MiddleOf(Items[2].Object));

        Play.Frames(1);
        game.Crash();
        Assert.Equal([false, false, true, false], InUse);
        Assert.Equal(InUse, Items.Select(item => item.toggle!.Checked));
        Assert.DoesNotContain(game.Lines, line => line.Level == LogLevel.Error || line.Text.Contains("was not found"));
        Assert.Empty(Languages.LabelsLeftBehind(() => Play.Frames(1)));
    }

    [Fact]
    public void ReopeningTheWindowRecreatesTheListAndKeepsTheChosenWeapon()
    {
        using var game = new DuelGame();
        var old = Items[0];
        Tell(Message.RequestPage, Page.Shop);
        Tell(Message.RequestPage, Page.Login);
        Play.Frames(1);

        Assert.False(old.IsAlive());
        Assert.Equal([true, false, false, false], Items.Select(item => item.toggle!.Checked));
        Assert.Equal([true, false, false, false], InUse);
    }

    [Fact]
    public void ASavedWeaponThatNoLongerExistsIsNotListed()
    {
        using var game = new DuelGame();
        game.ReturnWithLostRecord(DuelGame.Weapons.Items[1].ReferenceId);
        Assert.Equal(4, Items.Count);
    }

    [Fact]
    public void AChangedWeaponIsUpdatedInTheListAndKeepsItsPictureIfTheNewOneIsMissing()
    {
        using var game = new DuelGame();
        var (weapon, picture) = ((DataWeapon)DuelGame.Weapons.Items[1], Items[1].icon.Picture);
        (weapon.Reference!.Name, weapon.Reference.Icon) = ("Sling", "UI/Weapons/sling");
        weapon.Send();
        Assert.Equal(("Sling", picture), (Items[1].title.Text, Items[1].icon.Picture));
    }
}
