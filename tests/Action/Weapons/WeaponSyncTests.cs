namespace Action.Tests;

public sealed class WeaponSyncTests : IDisposable
{
    const string Model = """{ "ModelWeapon": {}, "children": [{ "name": "use_point" }] }""";

    readonly Play play = new(("Models/Weapons/Primary/1.json", Model), ("Models/Weapons/Primary/2.json", Model));
    readonly WeaponPoint point;

    public WeaponSyncTests()
    {
        Gallery.GalleryScenes.Mount();
        new SceneObject("Catalogue").Add<Weapons>();
        point = new SceneObject("Point").Add<WeaponPoint>();
    }

    public void Dispose() => play.Dispose();

    [Fact]
    public void TheWeaponOfARemotePlayerIsReplacedOnlyByAKnownOne()
    {
        var sync = point.Object.Add<WeaponSync>(sync => sync.weaponPoint = point);
        var heard = new Receiver();
        sync.AddSubscriber(heard);
        foreach (var id in new[] { 2, 2, 1, 7 }) sync.SetWeaponId(id);
        sync.Attack();
        Play.Frames(1);
        Assert.Equal([Message.ModelInstantiated, Message.ModelInstantiated, Message.EffectRequest, Message.SoundRequest], heard.Heard.Select(one => one.Message));
        Assert.Equal("1", Assert.Single(point.Transform.Children).Object.Name);
        Assert.Equal(["Entity id '7' was not found!"], play.Errors);
    }

    [Theory, InlineData(WeaponSlot.Primary, 2, "use_point"), InlineData(WeaponSlot.None, 0, "Point")]
    public void AWeaponWithASlotIsTakenFromTheProfile(WeaponSlot slot, int id, string muzzle)
    {
        new SceneObject("Profile").Add<Profile>();
        var weapon = point.Object.Add<WeaponBehavior>(weapon => (weapon.slot, weapon.modelPoint) = (slot, point));
        Assert.Equal((id, muzzle), (weapon.SettingsContainer.GetSetting(SettingName.Cage).max, weapon.Points[0].Object.Name));
    }

    sealed class Weapons : StubCatalogue
    {
        public override IWeaponEntity? GetWeaponByID(int id) =>
            id > 2 ? null : new WeaponEntity { ID = id, Slot = WeaponSlot.Primary, PrefabBase = $"{id}", Settings = new() { [SettingName.Cage] = new(id) } };
    }

    sealed class Profile : StubProfile
    {
        public override int GetWeaponIdInSlot(WeaponSlot slot) => 2;
    }
}
