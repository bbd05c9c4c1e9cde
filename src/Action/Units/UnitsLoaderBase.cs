namespace Vrex;

/// <summary>
/// Shows the player's unit in the base, and takes it into the battle: it sets out at <see cref="Message.ToBattle"/>, and is
/// equipped, placed and announced once its level stands.
/// </summary>
public abstract class UnitsLoaderBase : LoaderService, IUnitsLoader
{
    const string StartPoints = "_StartPoints";
    const float Mass = 75, HeadRadius = 0.25f, HitPoints = 100;

    /// <summary>Where the chosen unit stands in the base. Below the loader, it is still there after a battle.</summary>
    public Transform? unitPointBase;
    public Template? cameraPrefab;

    /// <summary>The moves of a unit in the base.</summary>
    public AnimationSet? baseController;
    public PhysicsMaterial bodyMaterial = new() { Friction = 0 };

    SceneObject? camera;
    UnitLocation location;

    enum UnitLocation { Base, Loading, Battle }

    public override StaticType StaticType => StaticType.UnitsLoader;
    public SceneObject? CurrentUnit { get => field.AliveOrNull(); private set; }
    public int CurrentIndex { get; private set; } = -1;
    public Transform? UnitPointBattle { get; private set; }

    /// <summary>Under which the player's choice is kept.</summary>
    protected abstract SaveKey SaveKey { get; }

    public override void Load()
    {
        LoadModels();
        Choose(SaveKey.Get(0) is var saved and >= 0 && saved < Container.Count ? saved : 0);
    }

    public void Choose(int index)
    {
        if (InstantiateUnit(index, unitPointBase, isMine: true) is { } unit) PrepareUnitModelToBase(index < Container.Count ? index : 0, unit);
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        switch (message, location)
        {
            case (Message.ToBattle, UnitLocation.Base): Select(); break;
            case (Message.LevelLoaded, UnitLocation.Loading) when parameters.Get<bool>(0): Arrive(); break;
            case (Message.SetPage, not UnitLocation.Base) when parameters.Get<Page>(0) == Page.Base && !ISceneManager.IsBattleRunning: ComeHome(); break;
        }
    }

    /// <summary>The first model stands in for one that is not there; -1 is none.</summary>
    public virtual SceneObject? InstantiateUnit(int index, Transform? parent, bool isMine)
    {
        if (Container.Count == 0) LoadModels();
        if (index < 0) Log.Error($"Try to choose incorrect unit model '{index}'", this);
        else if (index >= Container.Count) Log.Error($"Try to choose incorrect unit model '{index}/{Container.Count}'", this);
        if (index < 0 || Container.Count == 0) return null;
        var unit = Container[index < Container.Count ? index : 0].Create(parent);
        Log.Info($"Instantiated asset '{unit.Name}'", this);
        return unit;
    }

    public virtual void PrepareUnitModelToBase(int index, SceneObject unitModel)
    {
        CurrentUnit?.Destroy();
        CurrentIndex = index;
        CurrentUnit = unitModel;
        SaveKey.Set(index);
        SetAnimations(unitModel, baseController);
    }

    /// <summary>Gives a model all that a fighting unit needs.</summary>
    public virtual void PrepareUnitModelToControl(SceneObject unitModel)
    {
        InitAnimation(unitModel);
        InitBody(unitModel);
        InitSettings(unitModel.GetOrAdd<SettingsContainer>());
        InitController(unitModel, isMine: false);
        unitModel.GetOrAdd<HitPointsSystem>().Init();
        unitModel.GetOrAdd<SimpleNetPlayer>();
        unitModel.GetOrAdd<Inventory>().Init();
    }

    public abstract void InitController(SceneObject unitModel, bool isMine);

    /// <summary>The unit waits below the loader, which outlives the scene.</summary>
    public void Select()
    {
        location = UnitLocation.Loading;
        ExtensionsBase.RemoveSubscriber(StaticType.Input, this);
        CurrentUnit?.Active = false;
        CurrentUnit?.Transform.SetParent(Transform);
        unitPointBase.AliveOrNull()?.Object.Active = false;
    }

    /// <summary>In a level without a start point the unit stays where it stood.</summary>
    public virtual void SetStartPoint()
    {
        UnitPointBattle = Scene.Find(StartPoints)?.Transform.Children is [{ Children: [var point, ..] }, ..] ? point : null;
        CurrentUnit?.Transform.SetParent(null);
        if (UnitPointBattle != null) CurrentUnit?.Transform.Position = UnitPointBattle.Position;
    }

    public virtual SceneObject? Create(int unitId, bool isMine, bool ai)
    {
        if (InstantiateUnit(unitId, null, isMine && !ai) is not { } unit) return null;
        PrepareUnitModelToControl(unit);
        InitController(unit, isMine && !ai);
        SetControlType(unit, !isMine ? UnitControlType.Remote : ai ? UnitControlType.AI : UnitControlType.Local);
        return unit;
    }

    /// <summary>A remote unit needs nothing more than every unit has.</summary>
    public void SetControlType(SceneObject unitModel, UnitControlType type)
    {
        if (type == UnitControlType.AI) SetAI(unitModel);
        if (type == UnitControlType.Local) SetMine(unitModel);
    }

    public virtual void SetMine(SceneObject unitModel)
    {
        camera.AliveOrNull()?.Destroy();
        camera = cameraPrefab?.Create();
        camera?.Get<IMainCamera>()?.SetTarget(unitModel.Transform);
        UnitLayers.SetLayer(unitModel, UnitLayers.Player);
        InitModelToBuffInteract(unitModel, BuffInteractorType.Unit);
        StartRoutine(Announce(unitModel));
    }

    public virtual void SetAI(SceneObject unitModel)
    {
        UnitLayers.SetLayer(unitModel, UnitLayers.Enemy);
        unitModel.GetOrAdd<ColliderInfo>().Init();
        unitModel.Get<IUnitController>()?.AI = new BOTS.AI(unitModel);
        unitModel.GetOrAdd<BOTS.AISettings>().SetRandomWay();
    }

    public void InitModelToBuffInteract(SceneObject model, BuffInteractorType type) => model.GetOrAdd<BuffInteractor>().Type = type;

    public void RemoveUnit()
    {
        foreach (var brought in (SceneObject?[])[CurrentUnit, camera.AliveOrNull()])
        {
            brought?.Active = false;
            brought?.Destroy();
        }
        CurrentUnit = null;
        camera = null;
    }

    public void Customize() => SendToUI(Message.RequestPage, Page.Equipment);

    protected static void SetAnimations(SceneObject unit, AnimationSet? animationSet)
    {
        if (animationSet != null) unit.GetBelow<Animator>(evenInactive: true)?.Animations = animationSet;
    }

    /// <summary>Gives the unit's solid collider its form.</summary>
    protected abstract void ShapeCollider(Collider body);

    /// <summary>Adds the settings by which its controller moves it.</summary>
    protected abstract void AddSpeedSettings(SettingsContainer settings);

    protected virtual void LoadModels() => base.Load();

    protected override void PrepareModelToSpawn(SceneObject model) => PrepareUnitModelToControl(model);

    /// <summary>The container may be older than the loader, and then has not found it.</summary>
    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (ExtensionsBase.Instance(StaticType.UnitsContainer) is { } container) AddSubscriber(container);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        RemoveUnit();
    }

    static void InitAnimation(SceneObject unit)
    {
        unit.GetOrAdd<AnimatorHandler>().jumpMask = UnitLayers.Level;
        unit.GetOrAdd<AnimatorSystemBase>().LogicType = AnimatorLogicType.Soldier;
    }

    void InitBody(SceneObject unit)
    {
        var body = unit.GetOrAdd<Body>();
        var solid = unit.GetOrAdd<Collider>();
        body.Upright = true;
        body.Mass = Mass;
        solid.Surface = bodyMaterial;
        ShapeCollider(solid);
        if (unit.Transform.FindRecursively("Head")?.Object.GetOrAdd<Collider>() is { } head)
        {
            head.Form = ColliderForm.Ball;
            head.Radius = HeadRadius;
            head.Trigger = true;
            head.Surface = bodyMaterial;
        }
    }

    void InitSettings(SettingsContainer settings)
    {
        AddSpeedSettings(settings);
        settings.SetSetting(SettingName.HP, new(HitPoints));
    }

    void Arrive()
    {
        location = UnitLocation.Battle;
        if (CurrentUnit is not { } unit) return;
        SetStartPoint();
        unit.Active = true;
        PrepareUnitModelToControl(unit);
        InitController(unit, isMine: true);
        SetMine(unit);
    }

    void ComeHome()
    {
        location = UnitLocation.Base;
        RemoveUnit();
        unitPointBase.AliveOrNull()?.Object.Active = true;
        Load();
    }

    IEnumerator<Wait> Announce(SceneObject unit)
    {
        yield return Wait.FrameEnd;
        if (unit.IsAlive() && !unit.IsBeingDestroyed) Event(Message.UnitInstantiated, unit.Transform);
    }
}

/// <summary>Turns plain models into units that can be played.</summary>
public interface IUnitsLoader : IStatic
{
    /// <summary>The player's: shown in the base, or played.</summary>
    SceneObject? CurrentUnit { get; }

    SceneObject? Create(int unitId, bool isMine, bool ai);
    Transform? GetRandomSpawn();

    /// <summary>Shows that model in the base, and remembers it.</summary>
    void Choose(int index);

    /// <summary>Takes the player's unit and its camera away, for a level that brings its own.</summary>
    void RemoveUnit();
}

/// <summary>Who steers a unit.</summary>
public enum UnitControlType { None = 0, Local = 1, Remote = 2, AI = 3 }
