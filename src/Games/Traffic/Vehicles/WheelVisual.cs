namespace Vrex.TRAFFIC;

/// <summary>A wheel of a model. It is only drawn: it rolls with the way that is driven, and a front one steers.</summary>
public class WheelVisual : Component
{
    const float WidestAngle = 60, SteeringRate = 5;

    /// <summary>Of a wheel at scale 1.</summary>
    const float Radius = 0.5f;

    public bool Forward { get; set; }

    Quaternion mounted;
    float rolled;

    /// <summary>Degrees to the right.</summary>
    public float Angle { get; private set; }

    public void SetAngle(float angle, float deltaTime) =>
        Angle = float.Lerp(Angle, Math.Clamp(angle, -WidestAngle, WidestAngle), Math.Min(deltaTime * SteeringRate, 1));

    public void Roll(float metres)
    {
        rolled = (rolled + metres / (Radius * Transform.LocalScale.Y)) % MathF.Tau;
        Transform.LocalRotation = Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(Angle), rolled, 0) * mounted;
    }

    protected override void OnCreated() => mounted = Transform.LocalRotation;
}

/// <summary>Marks a wheel.</summary>
public class WheelLogic : Component;
