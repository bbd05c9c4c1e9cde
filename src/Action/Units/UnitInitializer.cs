using Vrex.BOTS;

namespace Vrex;

/// <summary>Turns a model into a playable unit: adds missing components and settings, and arms the child named "Main Turret".</summary>
public class UnitInitializer : Component
{
    const string Turret = "Main Turret";
    const float FullHealth = 100, TankSpeed = 20, TankTurn = 60, HumanSpeed = 250;
    const float TankMass = 750, TankDrag = 1, TankSpinDrag = 0.4f;

    public ControllerType type;

    /// <summary>Whether the unit gets an AI.</summary>
    public bool isAI;

    SettingsContainer Settings => Object.GetOrAdd<SettingsContainer>();

    /// <summary>
    /// Adds the components for the unit's <see cref="type"/>. Settings that the content file already gives are kept, except
    /// a soldier's speed.
    /// </summary>
    public void Init()
    {
        Offer(SettingName.HP, FullHealth);
        Object.GetOrAdd<HitPointsSystem>().Init();
        if (type == ControllerType.Tank) EquipTank();
        if (type == ControllerType.Human) EquipHuman();
        if (isAI && Get<PController>() is { } controller) GiveBrain(controller);
        if (Object.FindByName(Turret) is { } turret) Arm(turret);
    }

    void EquipTank()
    {
        if (Get<Body>() == null) Object.Add<Body>(body =>
        {
            body.Mass = TankMass;
            body.Drag = TankDrag;
            body.AngularDrag = TankSpinDrag;
            body.HasGravity = false;
        });
        Object.GetOrAdd<TopDownCar>().Init(tank: true);
        Offer(SettingName.AngularSpeed, TankTurn);
        Offer(SettingName.Speed, TankSpeed);
    }

    void EquipHuman()
    {
        Object.GetOrAdd<AnimatorSystemSimple>().Init();
        Settings.SetSetting(SettingName.Speed, new(HumanSpeed));
    }

    void GiveBrain(PController controller)
    {
        Object.GetOrAdd<ColliderInfo>().Init();
        controller.AI = new AI(Object);
    }

    void Arm(SceneObject turret)
    {
        var gun = turret.GetOrAdd<WeaponInitializer>().Init();
        var aiming = turret.GetOrAdd<AimingSystemAuto>();
        aiming.Init(Transform);
        aiming.controller = Get<PController>();
        aiming.weaponBehavior = gun;
    }

    /// <summary>Sets a setting that the unit doesn't have yet.</summary>
    void Offer(SettingName name, float value)
    {
        if (Settings.GetSetting(name).max < WeaponLogic.Unset) Settings.SetSetting(name, new(value));
    }
}

/// <summary>Kind of unit that <see cref="UnitInitializer"/> builds.</summary>
public enum ControllerType { Human = 0, Tank = 1, Car = 2 }
