namespace Vrex;

/// <summary>
/// Shows the player's unit in the base and takes it into battle. The unit leaves the base at
/// <see cref="Message.ToBattle"/>. Once the level is loaded, it is equipped, placed and announced.
/// </summary>
public abstract class UnitsLoaderBase : LoaderService, IUnitsLoader
{
    const string StartPoints = "_StartPoints";
    const float Mass = 75, HeadRadius = 0.25f, HitPoints = 100;

    /// <summary>Parent of the chosen unit in the base. It must be below the loader, so that it still exists after a battle.</summary>
    public Transform? unitPointBase;

    /// <summary>Template of the camera that follows the player's unit in battle.</summary>
    public Template? cameraPrefab;

    /// <summary>Animations of a unit in the base.</summary>
    public AnimationSet? baseController;

    /// <summary>Surface of the unit's colliders. Without friction, so that the unit doesn't stick to walls.</summary>
    public PhysicsMaterial bodyMaterial = new() { Friction = 0 };

    SceneObject? camera;
    UnitLocation location;

    enum UnitLocation { Base, Loading, Battle }

    public override StaticType StaticType => StaticType.UnitsLoader;
    public SceneObject? CurrentUnit { get => field.AliveOrNull(); private set; }

    /// <summary>Index of the current unit's model; -1 before the first one.</summary>
    public int CurrentIndex { get; private set; } = -1;

    /// <summary>Place where the player's unit starts in the current level; null if the level has none.</summary>
    public Transform? UnitPointBattle { get; private set; }

    /// <summary>Key under which the index of the chosen unit is saved.</summary>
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

    /// <summary>Creates the model with this index. An index beyond the last gives the first model, a negative one gives null.</summary>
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

    /// <summary>Replaces the current unit with this one, saves the choice and starts the animations of the base.</summary>
    public virtual void PrepareUnitModelToBase(int index, SceneObject unitModel)
    {
        CurrentUnit?.Destroy();
        CurrentIndex = index;
        CurrentUnit = unitModel;
        SaveKey.Set(index);
        SetAnimations(unitModel, baseController);
    }

    /// <summary>Adds everything that a fighting unit needs: animation, physics body, settings, controller, hit points and inventory.</summary>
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

    /// <summary>Adds the controller that moves the unit.</summary>
    public abstract void InitController(SceneObject unitModel, bool isMine);

    /// <summary>Starts the way to the battle: hides the unit and puts it below the loader, which survives the change of scene.</summary>
    public void Select()
    {
        location = UnitLocation.Loading;
        ExtensionsBase.RemoveSubscriber(StaticType.Input, this);
        CurrentUnit?.Active = false;
        CurrentUnit?.Transform.SetParent(Transform);
        unitPointBase.AliveOrNull()?.Object.Active = false;
    }

    /// <summary>Moves the player's unit to the start point of the level. If there is none, the unit keeps its position.</summary>
    public virtual void SetStartPoint()
    {
        UnitPointBattle = Scene.Find(StartPoints)?.Transform.Children is [{ Children: [var point, ..] }, ..] ? point : null;
        CurrentUnit?.Transform.SetParent(null);
        if (UnitPointBattle != null) CurrentUnit?.Transform.Position = UnitPointBattle.Position;
    }

    /// <summary>Creates a unit ready for battle; null if there is no model.</summary>
    /// <param name="isMine">Whether this computer simulates the unit. If not, another participant does.</param>
    /// <param name="ai">Whether a bot controls the unit instead of the player.</param>
    public virtual SceneObject? Create(int unitId, bool isMine, bool ai)
    {
        if (InstantiateUnit(unitId, null, isMine && !ai) is not { } unit) return null;
        PrepareUnitModelToControl(unit);
        InitController(unit, isMine && !ai);
        SetControlType(unit, !isMine ? UnitControlType.Remote : ai ? UnitControlType.AI : UnitControlType.Local);
        return unit;
    }

    /// <summary>Prepares the unit for a bot or for the player on this computer. Changes nothing for a unit of another participant.</summary>
    public void SetControlType(SceneObject unitModel, UnitControlType type)
    {
        if (type == UnitControlType.AI) SetAI(unitModel);
        if (type == UnitControlType.Local) SetMine(unitModel);
    }

    /// <summary>Makes this the player's unit: creates its camera, sets its layer and announces it.</summary>
    public virtual void SetMine(SceneObject unitModel)
    {
        camera.AliveOrNull()?.Destroy();
        camera = cameraPrefab?.Create();
        camera?.Get<IMainCamera>()?.SetTarget(unitModel.Transform);
        UnitLayers.SetLayer(unitModel, UnitLayers.Player);
        InitModelToBuffInteract(unitModel, BuffInteractorType.Unit);
        StartRoutine(Announce(unitModel));
    }

    /// <summary>Gives the unit to a bot: adds the AI with a random patrol path, and sets the layer of enemies.</summary>
    public virtual void SetAI(SceneObject unitModel)
    {
        UnitLayers.SetLayer(unitModel, UnitLayers.Enemy);
        unitModel.GetOrAdd<ColliderInfo>().Init();
        unitModel.Get<IUnitController>()?.AI = new BOTS.AI(unitModel);
        unitModel.GetOrAdd<BOTS.AISettings>().SetRandomWay();
    }

    /// <summary>Lets the unit or weapon take bonuses that are meant for its type.</summary>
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

    /// <summary>Opens the equipment page.</summary>
    public void Customize() => SendToUI(Message.RequestPage, Page.Equipment);

    protected static void SetAnimations(SceneObject unit, AnimationSet? animationSet)
    {
        if (animationSet != null) unit.GetBelow<Animator>(evenInactive: true)?.Animations = animationSet;
    }

    /// <summary>Sets the shape and size of the unit's solid collider.</summary>
    protected abstract void ShapeCollider(Collider body);

    /// <summary>Adds the speed settings that the unit's controller reads.</summary>
    protected abstract void AddSpeedSettings(SettingsContainer settings);

    /// <summary>Loads the templates of the models.</summary>
    protected virtual void LoadModels() => base.Load();

    protected override void PrepareModelToSpawn(SceneObject model) => PrepareUnitModelToControl(model);

    /// <summary>Subscribes to the units container, which may have been created before this loader and so could not find it.</summary>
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
        body.HasFixedRotation = true;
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

    /// <summary>Places and equips the player's unit after its level was loaded.</summary>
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

    /// <summary>Removes the unit of the battle and shows the chosen unit in the base again.</summary>
    void ComeHome()
    {
        location = UnitLocation.Base;
        RemoveUnit();
        unitPointBase.AliveOrNull()?.Object.Active = true;
        Load();
    }

    /// <summary>Announces the player's unit at the end of the frame, when its components have started.</summary>
    IEnumerator<Wait> Announce(SceneObject unit)
    {
        yield return Wait.FrameEnd;
        if (unit.IsAlive() && !unit.IsBeingDestroyed) Event(Message.UnitInstantiated, unit.Transform);
    }
}

/// <summary>Creates units from models, and holds the player's unit.</summary>
public interface IUnitsLoader : IStatic
{
    /// <summary>The player's unit, in the base or in battle; null if there is none.</summary>
    SceneObject? CurrentUnit { get; }

    /// <summary>Creates a unit ready for battle; null if there is no model.</summary>
    SceneObject? Create(int unitId, bool isMine, bool ai);

    /// <summary>Returns a random spawn point of the level.</summary>
    Transform? GetRandomSpawn();

    /// <summary>Shows the unit with this index in the base, and saves the choice.</summary>
    void Choose(int index);

    /// <summary>Removes the player's unit and its camera, for a level that brings its own.</summary>
    void RemoveUnit();
}

/// <summary>Who controls a unit: the player on this computer, a participant on another one, or a bot.</summary>
public enum UnitControlType { None = 0, Local = 1, Remote = 2, AI = 3 }
