namespace Vrex;

/// <summary>Turns its object into a weapon: adds missing components and default settings.</summary>
public class WeaponInitializer : MonoBehaviourBase
{
    static readonly (SettingName Name, Clamper Value)[] defaults =
    [
        (SettingName.Scope, new(100)), (SettingName.RPM, new(120)), (SettingName.Damage, new(10, 10, 15)),
        (SettingName.Cooldown, new(1)), (SettingName.Cage, new(7)), (SettingName.Ammunition, new(42)),
    ];

    /// <summary>Type of the weapon. Null keeps the type that its <see cref="WeaponBehavior"/> has.</summary>
    public WeaponType? type;

    /// <summary>Kind of hit. Null keeps the kind that the <see cref="WeaponBehavior"/> has.</summary>
    public HitType? hit;

    /// <summary>Settings that the weapon starts with. They are copied only once, so that spent ammunition stays spent.</summary>
    public Settings? Settings { get; set; }

    /// <summary>Whether the object also gets a <see cref="HandsAnimation"/>, which plays the clips of its arms.</summary>
    public bool needAnimation;

    Settings? copied;

    public IInventory? Inventory { get; set; }

    /// <summary>Sets the weapon up with this type and kind of hit.</summary>
    public WeaponBehavior Init(WeaponType type, HitType hit)
    {
        (this.type, this.hit) = (type, hit);
        return Init();
    }

    /// <summary>Sets the weapon up with the settings of the record that has its object's name, if there is one.</summary>
    public WeaponBehavior InitFromRecord()
    {
        var data = ActionServices.WeaponStorage?.GetSettings(Object.Name);
        if (copied == null) Settings = data?.Settings ?? Settings;
        var behaviour = Init();
        behaviour.WeaponData = data;
        return behaviour;
    }

    /// <summary>Sets the weapon up: settings, behaviour, animations, bonuses and effects.</summary>
    public WeaponBehavior Init()
    {
        FillSettings(Object.GetOrAdd<SettingsContainer>());
        var behaviour = Object.GetOrAdd<WeaponBehavior>();
        behaviour.Init(type ?? behaviour.type, hit ?? behaviour.hit, Inventory);
        if (needAnimation) Object.GetOrAdd<HandsAnimation>().Init();
        var buffs = Object.GetOrAdd<BuffInteractor>();
        buffs.Type = BuffInteractorType.Weapon;
        buffs.AddSubscriber(behaviour);
        var effects = Object.GetOrAdd<EffectSettings>();
        if (!effects.settings.Exists(effect => effect.target == EffectTarget.Shot)) effects.SetEffect(EffectTarget.Shot, 0, []);
        behaviour.AddSubscriber(effects);
        return behaviour;
    }

    void FillSettings(SettingsContainer container)
    {
        if (Settings != copied) container.SetSettings(Settings);
        copied = Settings;
        foreach (var (name, value) in defaults)
            if (container.GetSetting(name).max < WeaponLogic.Unset) container.SetSetting(name, value.Clone());
    }
}
