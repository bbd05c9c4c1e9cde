namespace Vrex.PILVANE;

/// <summary>Base of components that take their values from a weapon's configuration.</summary>
public abstract class WeaponComponent : MonoBehaviourBase
{
    public string WeaponID { get; set; } = "";

    protected ReferenceWeaponPilvane? Weapon => field ??= ExtensionsBase.GetRef<ReferenceWeaponPilvane>(ReferenceType.Weapons, WeaponID);

    /// <summary>Returns a value of the weapon's configuration, or 0 if it has none.</summary>
    protected float ValueOf(SettingName name) => Weapon?.Settings.ValueOf(name) ?? 0;

    /// <summary>Creates an object from a template, at the template's position relative to the parent.</summary>
    protected static void Create(string? path, Transform? parent)
    {
        if (path != null) Resources.Load<Template>(path)?.Create(parent);
    }
}

/// <summary>Base of weapons that show their aim with a line between two points.</summary>
public abstract class WeaponWithRay : WeaponComponent
{
    /// <summary>Line that shows where the weapon aims.</summary>
    public Polyline ray = null!;

    protected float angularSpeed, rayLength = 1;

    /// <summary>Reads the weapon's values and places the line.</summary>
    public void InitialData()
    {
        angularSpeed = ValueOf(SettingName.AngularSpeed);
        rayLength = ValueOf(SettingName.AttackLength);
        Log.Info($"rayLength{rayLength}", this);
        RayStartPosition();
    }

    /// <summary>Places the line in its start position.</summary>
    public abstract void RayStartPosition();

    protected override void OnFirstFrame() => InitialData();
}
