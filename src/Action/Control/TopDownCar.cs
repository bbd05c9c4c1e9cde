namespace Vrex;

/// <summary>A vehicle seen from above. A car rolls on while it turns, a tank stands to turn; both lean as the ground does.</summary>
public class TopDownCar : PController
{
    /// <summary>Degrees by which the stick may point aside and still give full speed, and at which a car would stand if it could.</summary>
    const float StraightAhead = 10, SharpestTurn = 125;

    /// <summary>The share of its speed that a car keeps in any turn.</summary>
    const float LeastRoll = 0.2f;

    /// <summary>Metres a second below which a car that is steered by its wheel does not turn.</summary>
    const float LeastSpeedToSteer = 5;
    const float WheelAngle = 35, LeastSteering = 0.1f;

    /// <summary>How far above and below it looks for the ground, and how quickly it leans.</summary>
    const float GroundReach = 5, LeanRate = 3;

    public bool tank;

    /// <summary>The ground that it leans to.</summary>
    public LayerMask gravityMask;
    public Transform[] steerWheels = [];

    Vector3 anglesRotation;

    /// <summary>Degrees from its nose to the stick, to the right.</summary>
    float StickAngle => ExtensionMethods.AngleSigned(Transform.Forward with { Y = 0 }, axis, Vector3.UnitY);

    public override void Init(bool tank) => this.tank = tank;

    public override void CalculateMovement() => movement = Transform.Forward * Throttle() * Speed;
    public override void CalculateVelocity() => velocity = Rigidbody.Velocity;

    public override void Rotate(float deltaTime)
    {
        var steering = Steering();
        anglesRotation.Y = steering * SettingsContainer.GetSetting(SettingName.AngularSpeed).current * deltaTime;
        // A step past the stick would be taken back in the next, for ever.
        if (controlType == ControlType.Absolute) anglesRotation.Y = float.MinMagnitude(anglesRotation.Y, StickAngle);
        Transform.LocalRotation = Quaternion.Normalize(Transform.LocalRotation * EulerAngles.ToRotation(anglesRotation));
        foreach (var wheel in steerWheels) wheel.LocalAngles = wheel.LocalAngles with { Y = Math.Abs(steering) > LeastSteering ? steering * WheelAngle : 0 };
    }

    public override void Gravity(float deltaTime)
    {
        if (!PhysicsWorld.Raycast(new(Transform.Position + Vector3.UnitY * GroundReach, -Vector3.UnitY), 2 * GroundReach, out var ground, gravityMask)) return;
        anglesRotation.X = ExtensionMethods.AngleSigned(ground.Normal, Transform.Up, -Transform.Right) * deltaTime * LeanRate;
        anglesRotation.Z = ExtensionMethods.AngleSigned(ground.Normal, Transform.Up, -Transform.Forward) * deltaTime * LeanRate;
    }

    protected override void OnFirstFrame()
    {
        rigidbody = Rigidbody;
        base.OnFirstFrame();
        Get<IHitPointsSystem>()?.AddSubscriber(this);
    }

    protected override void OnPhysics()
    {
        if (Get<IHitPointsSystem>() is { IsDead: true }) return;
        Gravity(Clock.PhysicsStep);
        Rotate(Clock.PhysicsStep);
        Move(Clock.PhysicsStep);
    }

    float Throttle()
    {
        if (controlType == ControlType.Relative) return axis.Z;
        var aside = Math.Abs(StickAngle);
        if (aside <= StraightAhead) return axis.Length();
        return tank ? 0 : Math.Clamp(1 - aside / SharpestTurn, LeastRoll, 1);
    }

    float Steering()
    {
        if (controlType == ControlType.Absolute) return Math.Clamp(StickAngle, -1, 1);
        if (!tank && velocity.Length() < LeastSpeedToSteer) return 0;
        return axis.Z < 0 ? -axis.X : axis.X;
    }
}
