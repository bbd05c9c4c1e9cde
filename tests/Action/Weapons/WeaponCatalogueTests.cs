namespace Action.Tests;

/// <summary>Tests the records of weapons, and the saved states of those that the player owns.</summary>
public sealed class WeaponCatalogueTests : IDisposable
{
    readonly Play play = new(
        ("json/weapons/popgun.json", """{ "name": "popgun", "id": 7, "weaponClass": "HandGun", "settings": { "list": [{ "settingName": "RPM", "value": { "current": 240 } }] } }"""),
        ("early.json", "{}"), ("late.json", "{}"));

    public void Dispose() => play.Dispose();

    [Fact]
    public void AWeaponRecordIsReadOnceAndGetsTheAnimationsOfItsClass()
    {
        new SceneObject("Store").Add<JsonParcer>();
        var storage = new SceneObject("Storage").Add<WeaponStorage>();
        storage.weapons.Add(new("listed"));
        storage.controllers = [Moving(WeaponClass.HandGun, "early"), Moving(WeaponClass.HandGun, "late"), Moving(WeaponClass.Melee, "early")];

        var record = storage.GetSettings("popgun")!;
        Assert.Same(record, storage.GetSettings("popgun"));
        Assert.Same(storage.controllers[1].AnimatorController, record.AnimatorController);
        Assert.Equal((7, 240, 2), (record.Id, record.Settings!.ValueOf(SettingName.RPM), storage.weapons.Count));
        Assert.DoesNotContain(play.Lines, line => line.Level != LogLevel.Info);

        Assert.Null(storage.GetSettings("listed"));
        Assert.Equal(["Weapon 'listed' is NULL!"], play.Errors);
    }

    [Fact]
    public void AWeaponRecordIsReadFromItsDictionary()
    {
        var record = new WeaponSettings("popgun");
        var rate = new Setting(SettingName.RPM, new(90)).Serialize();
        record.Load(new() { ["id"] = 3L, ["weaponClass"] = "shotgun", ["settings"] = new List<object?> { rate } });
        Assert.Equal((3, WeaponClass.Shotgun, 90), (record.Id, record.weaponClass, record.Settings!.ValueOf(SettingName.RPM)));
    }

    [Fact]
    public void ANewPlayerOwnsAllWeaponsAndTheChosenOneIsSaved()
    {
        var owned = Owned(null);
        Assert.All(owned.Items, item => Assert.True(((DataWeapon)item).Bought));
        Assert.Equal("weapons.b", owned.Current!.Id);

        owned.Changed = false;
        owned.GetItem<DataWeapon>("weapons.b")!.SetUse(false);
        Assert.True(owned.Changed);
        Assert.Equal("weapons.c", Owned(owned.Serialize()).Current!.Id);
        Assert.Equal((null, null), (new DataWeapons().Current, new DataWeapons().Random));
    }

    [Theory]
    [InlineData(99, false, 99)]
    [InlineData(130, true, 30)]
    public void BuyingAWeaponTakesItsPriceOrChangesNothing(double gold, bool bought, double left)
    {
        var wallet = new Wallet(gold);
        var weapon = Owned(null).GetItem<DataWeapon>("weapons.a")!;
        weapon.SetBought(false);
        Assert.Equal((bought, bought, left), (weapon.Buy(wallet), weapon.Bought, wallet.Gold.Value));
    }

    static WeaponAnimatorController Moving(WeaponClass weaponClass, string moves) => new() { WeaponClass = weaponClass, AnimatorController = Resources.Load<AnimationSet>(moves) };

    static DataWeapons Owned(Dictionary<string, object?>? saved)
    {
        var price = new ReferencePriceResource { ResourceId = "resources.gold", amount = 100 };
        var records = new ReferenceWeapons { items = [new() { id = "weapons.a", price = price }, new() { id = "weapons.b", DefaultState = true }, new() { id = "weapons.c", DefaultState = true }] };
        var owned = new DataWeapons { Reference = records };
        owned.Load(saved);
        return owned;
    }

    sealed class Wallet : IPayer
    {
        readonly DataResources resources = new();

        public Wallet(double gold) => resources.Add(Gold = new("0", new ReferenceResource { id = "resources.gold", defaultValue = gold }));

        public DataResource Gold { get; }

        public long GetDependence(ReferenceType dependenceReferenceType, string dependenceReferenceId) => 0;
        public T? GetDatas<T>(ReferenceType type) where T : DataCollection => resources as T;
    }
}
