namespace Vrex;

/// <summary>Makes soldiers of plain figures: it dresses them, and gives them a body, moves, hit points and a weapon.</summary>
public class UnitsLoader : UnitsLoaderBase
{
    const float Mass = 75, Height = 1.9f, HeadRadius = 0.25f, HitPoints = 100;
    const float WalkSpeed = 1, RunSpeed = 4.2f, SprintSpeed = 6;

    /// <summary>The moves of a unit in the base, and of one that fights.</summary>
    public Moves? baseController, battleController;
    public Substance bodyMaterial = new() { Friction = 0 };

    /// <summary>The name of the weapon that every unit begins with.</summary>
    public string defaultWeapon = "pistol";

    UnitSkin[] skinsContainer = [];

    protected override SaveKey SaveKey => SaveKey.Unit;

    public override SceneObject? InstantiateUnit(int index, Transform? parent, bool isMine)
    {
        var unit = base.InstantiateUnit(index, parent, isMine);
        if (unit != null) InitCustomizer(unit, isMine);
        return unit;
    }

    public override void PrepareUnitModelToBase(int index, SceneObject unitModel)
    {
        base.PrepareUnitModelToBase(index, unitModel);
        SetMoves(unitModel, baseController);
    }

    public override void PrepareUnitModelToControl(SceneObject unitModel)
    {
        InitAnimation(unitModel);
        InitBody(unitModel);
        InitColliders(unitModel);
        InitSettings(unitModel);
        InitController(unitModel, isMine: false);
        unitModel.GetOrAdd<HitPointsSystem>().Init();
        unitModel.GetOrAdd<SimpleNetPlayer>();
        unitModel.GetOrAdd<Inventory>().Init();
        InitWeapon(unitModel);
    }

    public override void InitController(SceneObject unitModel, bool isMine) => unitModel.GetOrAdd<SimpleController>().IsMine = isMine;

    public override void SetMine(SceneObject unitModel)
    {
        base.SetMine(unitModel);
        unitModel.GetOrAdd<DistanceCalculator>();
    }

    public void InitCustomizer(SceneObject unitModel, bool isMine) => unitModel.GetOrAdd<CustomizationToon>().SetValues(skinsContainer, isMine);

    protected override void LoadModels()
    {
        base.LoadModels();
        skinsContainer = (ExtensionsBase.Instance(StaticType.AssetBundlesLoader) as IAssetBundlesLoader)?.GetAll<UnitSkin>(AssetBundleType.SkinsUnits) ?? [];
    }

    static void SetMoves(SceneObject unit, Moves? moves)
    {
        if (moves != null) unit.GetBelow<Figure>(evenInactive: true)?.Moves = moves;
    }

    void InitAnimation(SceneObject unit)
    {
        SetMoves(unit, battleController);
        unit.GetOrAdd<AnimatorHandler>().jumpMask = UnitLayers.Level;
        unit.GetOrAdd<AnimatorSystemBase>().LogicType = AnimatorLogicType.Soldier;
    }

    static void InitBody(SceneObject unit)
    {
        var body = unit.GetOrAdd<Body>();
        (body.Upright, body.Mass) = (true, Mass);
    }

    void InitColliders(SceneObject unit)
    {
        var capsule = unit.GetOrAdd<Collider>();
        (capsule.Form, capsule.Centre, capsule.Height, capsule.Surface) = (ColliderForm.Capsule, new(0, Height / 2, 0), Height, bodyMaterial);
        if (unit.Transform.FindRecursively("Head")?.Object.GetOrAdd<Collider>() is { } head)
            (head.Form, head.Radius, head.Trigger, head.Surface) = (ColliderForm.Ball, HeadRadius, true, bodyMaterial);
    }

    static void InitSettings(SceneObject unit)
    {
        var settings = unit.GetOrAdd<SettingsContainer>();
        settings.SetSetting(SettingName.Speed, new(WalkSpeed, RunSpeed, SprintSpeed));
        settings.SetSetting(SettingName.HP, new(HitPoints));
    }

    void InitWeapon(SceneObject unit)
    {
        var switcher = unit.GetOrAdd<WeaponSwitcher>();
        if (ExtensionsBase.Instance(StaticType.WeaponsLoader) is not IWeaponsLoader weapons || weapons.GetWeaponByName(defaultWeapon) is not { } model) return;
        var weapon = InstantiateModel(model, switcher.WeaponPoint);
        weapons.PrepareModelToSpawn(weapon);
        weapon.Get<IPickUpItem>()?.Interact(unit.Get<IUnitController>()!);
    }
}
