namespace Action.Tests;

public sealed class ModelTests : IDisposable
{
    const string Wearer = """
        { "Animator": {}, "ItemModelSwitcher": { "modelsPath": "Models/Items/", "message": "Use" }, "children": [
          { "name": "Root", "children": [{ "name": "Foot" }] }, { "name": "Rack", "ItemPoint": { "type": "Boots" } } ] }
        """;

    const string Carrier = """
        { "WeaponModelSwitcher": { "modelsPath": "Models/Weapons", "message": "Use" }, "children": [
          { "name": "Rifles", "WeaponPoint": { "weaponClass": "AssaultRifle", "pointType": "FirstPerson" } }, { "name": "Pistols", "WeaponPoint": { "weaponClass": "HandGun" } } ] }
        """;

    readonly Play play = new(
        ("wearer.json", Wearer), ("carrier.json", Carrier),
        ("Models/Items/Boots/clogs.json", """{ "ModelItem": { "type": "Boots" }, "Garment": { "bones": ["Foot"] }, "children": [{ "name": "Clog", "MeshView": {} }] }"""),
        ("Custom/Meshes/head_01.model", "ball r=1"), ("Custom/Materials/head1_7.json", """{ "tile": 7 }"""),
        ("Models/Items/Helmet/cap.json", """{ "ModelItem": { "type": "Helmet" } }"""),
        ("Models/Weapons/Primary/shotgun.json", """{ "ModelWeapon": { "weaponClass": "Shotgun", "settings": [{ "type": "FirstPerson", "localPosition": [0, 0, 2] }] }, "children": [{ "name": "Part" }] }"""),
        ("Models/Weapons/Secondary/pistol.json", """{ "rect": { "offset": [1, 1, 1], "scale": 3 }, "ModelWeapon": { "weaponClass": "HandGun" } }"""));

    readonly Receiver heard = new();

    public ModelTests() => Gallery.GalleryScenes.Mount();

    public void Dispose() => play.Dispose();

    [Fact]
    public void EachSlotShowsOneWeaponOnTheMountForItsClassOrThatForRifles()
    {
        var carrier = Switcher("carrier");
        var first = Show(carrier, WeaponSlot.Primary, "shotgun")!;
        var pistol = Show(carrier, WeaponSlot.Secondary, "pistol")!;
        var second = Show(carrier, WeaponSlot.Primary, "shotgun")!;
        Assert.False(first.Object.ActiveInScene);
        Assert.Same(second.Transform, Assert.Single(carrier.Object.Find("Rifles")!.Transform.Children));
        Assert.Equal((new Vector3(0, 0, 2), "LocalPlayer"), (second.Transform.LocalPosition, Layers.NameOf(second.Object.Find("Part")!.Layer)));
        Assert.Equal(("Pistols", Vector3.Zero, Vector3.One, "RemotePlayer"), (pistol.Transform.Parent.GetName(), pistol.Transform.LocalPosition, pistol.Transform.LocalScale, Layers.NameOf(pistol.Object.Layer)));

        Assert.Null(Show(carrier, WeaponSlot.Primary, "lost"));
        Assert.Equal(["Model 'Models/Weapons/Primary/lost' is not found!"], play.Errors);
    }

    [Fact]
    public void AMountKeepsItsModelIfTheNextOneIsMissing()
    {
        var point = new SceneObject("Hand").Add<ModelPoint>();
        point.InstantiateModel(Entity(WeaponSlot.Primary, "shotgun"));
        var pistol = point.InstantiateModel(Entity(WeaponSlot.Secondary, "pistol"))!;
        Assert.Null(point.InstantiateModel(Entity(WeaponSlot.Primary, "lost")));
        Assert.Same(pistol.Transform, Assert.Single(point.Transform.Children));
        Assert.Equal(["Hand path: Models/Weapons/Primary/lost - not found!"], play.Errors);
    }

    [Fact]
    public void AnItemIsAttachedToItsBonesOnceAndCanBeTakenOff()
    {
        var wearer = Switcher("wearer");
        Show(wearer, WeaponSlot.Boots, "clogs");
        Show(wearer, WeaponSlot.Boots, "clogs");
        Assert.Null(Show(wearer, WeaponSlot.Helmet, "cap"));
        Play.Frames(1);
        Assert.Equal("wearer/Root/Foot/Clog", Assert.Single(Scene.FindComponents<MeshView>(), view => view.IsOn).Object.Path);
        wearer.Object.GetBelow<ItemPoint>()!.InstantiateModel(-1);
        Play.Frames(1);
        Assert.Empty(wearer.Object.GetAllBelow<MeshView>());
        Assert.Equal(["wearer ItemPoint 'Helmet' was not found!"], play.Errors);
    }

    [Fact]
    public void AMountShowsTheItemWithAnIdAndKeepsItIfTheNextOneIsMissing()
    {
        new SceneObject("Catalogue").Add<Wardrobe>();
        var point = Switcher("wearer").Object.GetBelow<ItemPoint>()!;
        foreach (var id in (int[])[0, 0, 1, 2]) point.InstantiateModel(id);
        Play.Frames(1);
        Assert.Equal("wearer/Root/Foot/Clog", Assert.Single(Scene.FindComponents<MeshView>()).Object.Path);
        Assert.Equal(["Item path 'Models/Items/Boots/lost' is not found!"], play.Errors);
    }

    [Fact]
    public void AModelSwitcherWithoutAMessageShowsTheWeaponInUseUntilDestroyed()
    {
        var owned = new DataWeapons { Reference = new ReferenceWeapons { items = [Record("shotgun", WeaponSlot.Primary), Record("pistol", WeaponSlot.Secondary)] } };
        owned.Load(null);
        new SceneObject("Profile").Add<Owner>().Weapons = owned;
        var carrier = Switcher("carrier");
        carrier.Message = Message.None;
        Play.Frames(1);
        Assert.Equal("shotgun", LastShown());
        owned.GetItem<DataWeapon>("weapons.shotgun")!.SetUse(false);
        Assert.Equal("pistol", LastShown());

        carrier.Destroy();
        Play.Frames(1);
        owned.GetItem<DataWeapon>("weapons.shotgun")!.SetUse(true);
        Assert.Equal("pistol", LastShown());
        Assert.Empty(play.Errors);

        string LastShown() => heard.Of(Message.ModelInstantiated)[^1].Get<Model>(0)!.Object.Name;
        static ReferenceWeapon Record(string name, WeaponSlot slot) => new() { id = $"weapons.{name}", Prefab = name, weaponSlot = slot, DefaultState = true };
    }

    [Fact]
    public void LooksAreGroupedByBodyPartAndTheirSelectionWrapsAround()
    {
        var toon = new SceneObject("Toon").Add<CustomizationToon>(toon => toon.isMine = true);
        foreach (var name in (string[])["Head_01", "head_02", "Body_A", "Extra"]) new SceneObject(name, toon.Transform).Active = false;
        Play.Frames(1);
        Assert.Equal(["head_01 head_02", "body_a", "extra"], toon.Slots.Select(slot => string.Join(' ', slot.Items.Select(item => item.Name))));
        foreach (var (direction, shown) in new[] { (0, "Head_01"), (-1, "head_02"), (1, "Head_01") })
        {
            toon.Slots[0].Next(direction);
            Assert.Equal([shown, "Body_A", "Extra"], toon.Transform.Children.Where(child => child.Object.Active).Select(child => child.Object.Name));
        }
    }

    [Fact]
    public void IgnoredMeshesAreNotListedAndAnUnknownTeamChangesNoMaterial()
    {
        var model = new SceneObject("Model");
        foreach (var (name, tag) in new[] { ("Hat", "Team"), ("DropShadow", ""), ("Glow", "IgnoreMaterials") }) new SceneObject(name, model.Transform) { Tag = tag }.Add<MeshView>();
        var hat = Assert.Single(model.Add<MaterialsContainer>().Renderers);
        var changer = model.Add<DiffuseChanger>(changer => changer.textures = [new() { Tile = 2 }, new() { Tile = 3 }]);
        foreach (var team in (int[])[1, 2, -1]) changer.Reaction(Message.SetTeam, [team]);
        Assert.Same(changer.textures[1], hat.Material);
    }

    [Fact]
    public void ABodyPartFindsItsMeshAndMaterialByTheirNumbers()
    {
        var view = new SceneObject("Head").Add<MeshView>();
        new CustomizeSkin { skin = view }.Apply(7, "Custom/Meshes/", "Custom/Materials/");
        Assert.Equal((true, 7), (view.Mesh != null, view.Material.Tile));
    }

    static WeaponEntity Entity(WeaponSlot slot, string name) => new() { Slot = slot, PrefabBase = name, WeaponClass = WeaponClass.Shotgun };

    ModelSwitcher Switcher(string template)
    {
        var switcher = Resources.Load<Template>(template)!.Create().Get<ModelSwitcher>()!;
        switcher.AddSubscriber(heard);
        return switcher;
    }

    Model? Show(ModelSwitcher switcher, WeaponSlot slot, string name)
    {
        heard.Heard.Clear();
        switcher.Reaction(Message.Use, [Entity(slot, name), slot]);
        return (Model?)Assert.Single(Assert.Single(heard.Of(Message.ModelInstantiated)));
    }

    sealed class Wardrobe : StubCatalogue
    {
        public override IWeaponEntity? GetWeaponByID(int id) => id > 1 ? null : new WeaponEntity { Slot = WeaponSlot.Boots, PrefabBattle = id == 0 ? "clogs" : "lost" };
    }

    sealed class Owner : StaticBehaviour, IPayer
    {
        public override StaticType StaticType => StaticType.ProfileCommon;
        public DataWeapons? Weapons { get; set; }

        public long GetDependence(ReferenceType dependenceReferenceType, string dependenceReferenceId) => 0;
        public T? GetDatas<T>(ReferenceType type) where T : DataCollection => Weapons as T;
    }
}
