namespace Vrex;

/// <summary>Makes its object a weapon: it adds the components and the values that were not authored.</summary>
public class WeaponInitializer : MonoBehaviourBase
{
    static readonly (SettingName Name, Clamper Value)[] defaults =
    [
        (SettingName.Scope, new(100)), (SettingName.RPM, new(120)), (SettingName.Damage, new(10, 10, 15)),
        (SettingName.Cooldown, new(1)), (SettingName.Cage, new(7)), (SettingName.Ammunition, new(42)),
    ];

    /// <summary>Those of the weapon's behaviour, unless told.</summary>
    public WeaponType? type;
    public HitType? hit;

    /// <summary>The weapon takes one copy of them, and keeps what it has spent from then on.</summary>
    public Settings? Settings { get; set; }

    /// <summary>Whether the figure on its object plays the clips of a weapon in hands.</summary>
    public bool needAnimation;

    Settings? copied;

    public IInventory? Inventory { get; set; }

    public WeaponBehavior Init(WeaponType type, HitType hit)
    {
        (this.type, this.hit) = (type, hit);
        return Init();
    }

    /// <summary>With the values of the record that has its object's name, if there is one.</summary>
    public WeaponBehavior InitFromRecord()
    {
        var data = ActionServices.WeaponStorage?.GetSettings(Object.Name);
        if (copied == null) Settings = data?.Settings ?? Settings;
        var behaviour = Init();
        behaviour.WeaponData = data;
        return behaviour;
    }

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
