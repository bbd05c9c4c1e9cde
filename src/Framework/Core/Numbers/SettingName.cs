namespace Vrex;

/// <summary>Characteristics of units, weapons and bonuses. The numbers are written to save files, so they must not change.</summary>
public enum SettingName
{
    None = -1,
    HP = 0,
    Duration = 1,
    Damage = 2,
    /// <summary>Shots per minute.</summary>
    RPM = 3,
    AttackAngle = 4,
    AttackLength = 5,
    Speed = 6,
    /// <summary>Acceleration of a vehicle, or force that drives a ship.</summary>
    Accelerate = 7,
    /// <summary>Range of a weapon in metres.</summary>
    Scope = 8,
    /// <summary>Ammunition loaded in the weapon.</summary>
    Cage = 9,
    Spending = 10,
    /// <summary>Deceleration of a vehicle that is not accelerating.</summary>
    Reduction = 11,
    AngularSpeed = 12,
    Mass = 13,
    CriticalStrike = 14,
    Armor = 15,
    /// <summary>A number or factor whose meaning depends on the record.</summary>
    Count = 16,
    Fuel = 17,
    Cooldown = 18,
    Jump = 19,
    Radius = 20,
    /// <summary>Ammunition carried in reserve.</summary>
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
    /// <summary>Number of taps after which a bow shoots a second arrow.</summary>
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
