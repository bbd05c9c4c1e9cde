namespace Vrex.PILVANE;

/// <summary>Something in the range that takes its speeds and lengths from a weapon's record.</summary>
public abstract class WeaponComponent : MonoBehaviourBase
{
    public string WeaponID { get; set; } = "";

    protected ReferenceWeaponPilvane? Weapon => field ??= ExtensionsBase.GetRef<ReferenceWeaponPilvane>(ReferenceType.Weapons, WeaponID);

    protected float ValueOf(SettingName name) => Weapon?.Settings.ValueOf(name) ?? 0;

    /// <summary>Below the parent it has the place that its template gives it.</summary>
    protected static void Create(string? path, Transform? parent)
    {
        if (path != null) Resources.Load<Template>(path)?.Create(parent);
    }
}

/// <summary>A weapon that shows where it aims, by a line through two points.</summary>
public abstract class WeaponWithRay : WeaponComponent
{
    public Polyline ray = null!;

    protected float angularSpeed, rayLength = 1;

    public void InitialData()
    {
        angularSpeed = ValueOf(SettingName.AngularSpeed);
        rayLength = ValueOf(SettingName.AttackLength);
        Log.Info($"rayLength{rayLength}", this);
        RayStartPosition();
    }

    public abstract void RayStartPosition();

    protected override void OnFirstFrame() => InitialData();
}
