using Vrex.PILVANE;

namespace Ricochet.Tests;

public class RecordsTests
{
    [Fact]
    public void EveryContentFileLoadsWithoutErrors() => Assert.Empty(ContentFiles.ErrorsIn("ricochet"));

    [Fact]
    public void SavedFilesAreReadAndWrittenBackUnchanged() => Assert.Empty(SavedFiles.ChangedIn("ricochet"));

    [Fact]
    public void ARemovedContentRecordLosesOnlyItsOwnSavedItem() => Assert.Empty(SavedFiles.FaultsWithoutARecord("ricochet"));

    [Fact]
    public void ShotsAndLevelOfAWeaponAreSavedInItsFileAndInTheJsonOfTheProfile()
    {
        using var game = new RicochetGame();
        Cannon().IncrementShots(12);
        Cannon().Upgrade();
        Cannon().Upgrade();
        game.Return();
        Assert.Equal((12, 2, true), (Cannon().Shots, Cannon().Level, Cannon().IsCurrent));

        var document = JsonHelper.FromJSON(MonoBehaviourBase.Profile!.GetJSON())!;
        Cannon().Upgrade();
        MonoBehaviourBase.Profile.Deserealize(document);
        Assert.Equal(2, Cannon().Level);
        Assert.Contains("units.hopper", JsonHelper.ToJSON((Dictionary<string, object?>)document["units"]!));
        Assert.Contains("levels.first", JsonHelper.ToJSON((Dictionary<string, object?>)document["scenes"]!));

        DataWeaponPilvane Cannon() => game.Get<DataWeaponPilvane>(ReferenceType.Weapons, "weapons.cannon");
    }

    [Fact]
    public void RecordsAreReadBackFromTheirDictionaries()
    {
        using var game = new RicochetGame();
        var unit = Copy<ReferenceUnitPilvane>(ReferenceType.Units, form => form["movePattern"] = "jump");
        var level = Copy<ReferenceLevelPilvane>(ReferenceType.Scenes);
        var weapon = Copy<ReferenceWeaponPilvane>(ReferenceType.Weapons, form => (form["id"], form["prefab"]) = ("weapons.other", ""));

        Assert.Equal((true, UnitMovePattern.Jump, 3), (unit.IsBoss, unit.MovePattern, unit.Settings.ValueOf(SettingName.HP)));
        Assert.Equal(("units.hopper", "units.hopper"), (level.BossID, Assert.Single(level.EnemyIDList)));
        Assert.Equal(("Prefabs/Weapons/weapons.other.pfb", "", 15), (weapon.Prefab, weapon.bulletPrefab, weapon.Settings.ValueOf(SettingName.Speed)));
        Assert.Empty(game.Errors);
    }

    static T Copy<T>(ReferenceType type, Action<Dictionary<string, object?>>? change = null)
    {
        var records = ExtensionsBase.GetRefs<ReferenceCollection>(type)!;
        var form = records.Items[0].Serialize();
        change?.Invoke(form);
        return (T)records.CreateItem(form)!;
    }
}
