namespace Vrex;

/// <summary>Controller of a vehicle seen from above. A car keeps rolling while it turns, a tank stands still to turn. Both lean with the ground.</summary>
public class TopDownCar : PController
{
    /// <summary>
    /// Degrees between the stick and the vehicle's nose. Up to <c>StraightAhead</c> it drives at full speed; at
    /// <c>SharpestTurn</c> a car's speed would reach 0.
    /// </summary>
    const float StraightAhead = 10, SharpestTurn = 125;

    /// <summary>Share of its speed that a car keeps in any turn.</summary>
    const float LeastRoll = 0.2f;

    /// <summary>Metres per second below which a car with <see cref="ControlType.Relative"/> control can't turn.</summary>
    const float LeastSpeedToSteer = 5;

    /// <summary><c>WheelAngle</c>: degrees by which the steered wheels turn. <c>LeastSteering</c>: least steering, 0 to 1, at which they do.</summary>
    const float WheelAngle = 35, LeastSteering = 0.1f;

    /// <summary><c>GroundReach</c>: metres above and below the vehicle in which it looks for the ground. <c>LeanRate</c>: how quickly it leans.</summary>
    const float GroundReach = 5, LeanRate = 3;

    /// <summary>Whether the vehicle is a tank, which stands still to turn.</summary>
    public bool tank;

    /// <summary>Layers of the ground with which the vehicle leans.</summary>
    public LayerMask gravityMask;

    /// <summary>Wheels that turn when the vehicle steers.</summary>
    public Transform[] steerWheels = [];

    Vector3 anglesRotation;

    /// <summary>Degrees from the vehicle's nose to the direction of the stick, positive to the right.</summary>
    float StickAngle => ExtensionMethods.AngleSigned(Transform.Forward with { Y = 0 }, axis, Vector3.UnitY);

    public override void Init(bool tank) => this.tank = tank;

    public override void CalculateMovement() => movement = Transform.Forward * Throttle() * Speed;
    public override void CalculateVelocity() => velocity = Rigidbody.Velocity;

    public override void Rotate(float deltaTime)
    {
        var steering = Steering();
        anglesRotation.Y = steering * SettingsContainer.GetSetting(SettingName.AngularSpeed).current * deltaTime;
        // A turn past the stick would be taken back in the next step, for ever.
        if (controlType == ControlType.Absolute) anglesRotation.Y = float.MinMagnitude(anglesRotation.Y, StickAngle);
        Transform.LocalRotation *= EulerAngles.ToRotation(anglesRotation);
        foreach (var wheel in steerWheels) wheel.LocalAngles = wheel.LocalAngles with { Y = Math.Abs(steering) > LeastSteering ? steering * WheelAngle : 0 };
    }

    /// <summary>Leans the vehicle with the ground below it.</summary>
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

    /// <summary>Returns the share of the full speed at which to drive; negative for backwards.</summary>
    float Throttle()
    {
        if (controlType == ControlType.Relative) return axis.Z;
        var aside = Math.Abs(StickAngle);
        if (aside <= StraightAhead) return axis.Length();
        return tank ? 0 : Math.Clamp(1 - aside / SharpestTurn, LeastRoll, 1);
    }

    /// <summary>Returns how far to steer, from -1 for left to 1 for right.</summary>
    float Steering()
    {
        if (controlType == ControlType.Absolute) return Math.Clamp(StickAngle, -1, 1);
        if (!tank && velocity.Length() < LeastSpeedToSteer) return 0;
        return axis.Z < 0 ? -axis.X : axis.X;
    }
}
