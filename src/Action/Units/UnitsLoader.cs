namespace Vrex;

/// <summary>Creates soldiers from plain character models: adds skin, physics body, animations, hit points and a weapon.</summary>
public class UnitsLoader : UnitsLoaderBase
{
    const float Height = 1.9f;
    const float WalkSpeed = 1, RunSpeed = 4.2f, SprintSpeed = 6;

    /// <summary>Animations of a soldier in battle.</summary>
    public AnimationSet? battleController;

    /// <summary>Name of the weapon that every soldier starts with.</summary>
    public string defaultWeapon = "pistol";

    UnitSkin[] skinsContainer = [];

    protected override SaveKey SaveKey => SaveKey.Unit;

    public override SceneObject? InstantiateUnit(int index, Transform? parent, bool isMine)
    {
        var unit = base.InstantiateUnit(index, parent, isMine);
        if (unit != null) InitCustomizer(unit, isMine);
        return unit;
    }

    public override void PrepareUnitModelToControl(SceneObject unitModel)
    {
        SetAnimations(unitModel, battleController);
        base.PrepareUnitModelToControl(unitModel);
        InitWeapon(unitModel);
    }

    public override void InitController(SceneObject unitModel, bool isMine) => unitModel.GetOrAdd<SimpleController>().IsMine = isMine;

    public override void SetMine(SceneObject unitModel)
    {
        base.SetMine(unitModel);
        unitModel.GetOrAdd<DistanceCalculator>();
    }

    /// <summary>Lets the soldier's skin be changed, and puts on the one that was chosen.</summary>
    public void InitCustomizer(SceneObject unitModel, bool isMine) => unitModel.GetOrAdd<CustomizationToon>().SetValues(skinsContainer, isMine);

    protected override void LoadModels()
    {
        base.LoadModels();
        skinsContainer = ActionServices.AssetBundlesLoader?.GetAll<UnitSkin>(AssetBundleType.SkinsUnits) ?? [];
    }

    protected override void ShapeCollider(Collider body)
    {
        body.Form = ColliderForm.Capsule;
        body.Centre = new(0, Height / 2, 0);
        body.Height = Height;
    }

    protected override void AddSpeedSettings(SettingsContainer settings) => settings.SetSetting(SettingName.Speed, new(WalkSpeed, RunSpeed, SprintSpeed));

    void InitWeapon(SceneObject unit)
    {
        var switcher = unit.GetOrAdd<WeaponSwitcher>();
        if (ActionServices.WeaponsLoader is not { } weapons || weapons.GetWeaponByName(defaultWeapon) is not { } model) return;
        var weapon = InstantiateModel(model, switcher.WeaponPoint);
        weapons.PrepareModelToSpawn(weapon);
        weapon.Get<IPickUpItem>()?.Interact(unit.Get<IUnitController>()!);
    }
}
