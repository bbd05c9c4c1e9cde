namespace Vrex.TRAFFIC;

/// <summary>A visible wheel of a vehicle's model. It rolls with the distance driven, and steers if it is a front wheel.</summary>
public class WheelVisual : Component
{
    const float WidestAngle = 60, SteeringRate = 5;

    /// <summary>Radius in metres of a wheel with scale 1.</summary>
    const float Radius = 0.5f;

    /// <summary>Whether this is a front wheel, which steers.</summary>
    public bool Forward { get; set; }

    Quaternion mounted;
    float rolled;

    /// <summary>Steering angle in degrees, to the right.</summary>
    public float Angle { get; private set; }

    /// <summary>Steers gradually towards an angle in degrees.</summary>
    public void SetAngle(float angle, float deltaTime) =>
        Angle = float.Lerp(Angle, Math.Clamp(angle, -WidestAngle, WidestAngle), Math.Min(deltaTime * SteeringRate, 1));

    public void Roll(float metres)
    {
        rolled = (rolled + metres / (Radius * Transform.WorldScale.Y)) % MathF.Tau;
        Transform.LocalRotation = Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(Angle), rolled, 0) * mounted;
    }

    protected override void OnCreated() => mounted = Transform.LocalRotation;
}

/// <summary>Marks an object as a wheel.</summary>
public class WheelLogic : Component;
