namespace Vrex.PILVANE;

/// <summary>Base of components that take their values from a weapon's configuration.</summary>
public abstract class WeaponComponent : MonoBehaviourBase
{
    /// <summary>Id of the weapon's configuration.</summary>
    public string WeaponID { get; set; } = "";

    /// <summary>Configuration of the weapon, or null if there is none with this id.</summary>
    protected ReferenceWeaponPilvane? Weapon => field ??= ExtensionsBase.GetRef<ReferenceWeaponPilvane>(ReferenceType.Weapons, WeaponID);

    /// <summary>Returns a value of the weapon's configuration, or 0 if it has none.</summary>
    protected float ValueOf(SettingName name) => Weapon?.Settings.ValueOf(name) ?? 0;

    /// <summary>Creates an object from a template, at the template's position relative to the parent. Does nothing if the path is null.</summary>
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

    /// <summary>Turning speed of the line. Only <see cref="WeaponLogicScript"/> uses it, in radians per second.</summary>
    protected float angularSpeed;

    /// <summary>Length of the line in metres.</summary>
    protected float rayLength = 1;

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
