using System.Globalization;

namespace Vrex;

/// <summary>One characteristic with its value.</summary>
public class Setting : Reference, IDerived
{
    [Saved] public SettingName settingName = SettingName.None;
    [Saved] public Clamper value = Clamper.Zero;

    public Setting() { }

    /// <summary>Holds this very value, not a copy.</summary>
    public Setting(SettingName name, Clamper value)
    {
        settingName = name;
        this.value = value;
    }

    public Setting(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public SettingName SettingName { get => settingName; set => settingName = value; }
    public Clamper Value { get => value; set => this.value = value; }
    public override ReferenceType Type => ReferenceType.Settings;

    /// <summary>The value as a percentage with one decimal.</summary>
    public string ToPercent() => (value.current * 100).Round(1).ToDecimal() + "%";

    public void Derive() => id = $"settings.{settingName}";
}

/// <summary>The characteristics that a set of settings can hold. The numbers are part of the dictionary form.</summary>
public enum SettingName
{
    None = -1,
    HP = 0,
    Duration = 1,
    Damage = 2,
    RPM = 3,
    AttackAngle = 4,
    AttackLength = 5,
    Speed = 6,
    Accelerate = 7,
    Scope = 8,
    Cage = 9,
    Spending = 10,
    Reduction = 11,
    AngularSpeed = 12,
    Mass = 13,
    CriticalStrike = 14,
    Armor = 15,
    Count = 16,
    Fuel = 17,
    Cooldown = 18,
    Jump = 19,
    Radius = 20,
    Ammunition = 21,
    Scatter = 22,
    LifeTime = 23,
    Recoil = 24,
    Zoom = 25,
    FocalLength = 26,
    ScatterDegree = 27,
    ScatterTime = 28,
    Weight = 29,
    Turn = 30,
    Earning = 31,
    OfflineEarning = 32,
    Discount = 33,
    ExchangeCourse = 34,
    RotationDuration = 35,
    RotationSpeed = 36,
    EquipentDelay = 37,
    ExplosionDelay = 38,
    ExplosionRadius = 39,
    FlySpeed = 40,
    LaunchTapRate = 41,
    PenetrationRate = 42,
    AtackDelay = 43,
    MovementDecreaser = 44,
    ActivationDistance = 45,
    AtackRadius = 46,
    JumpDelay = 47,
    JumpForce = 48,
    GravityScale = 49,
    SmallJumpsCount = 50,
    FinalScaleCoef = 51,
    FinalPositionCoef = 52,
}
