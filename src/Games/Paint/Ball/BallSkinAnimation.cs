namespace Vrex;

/// <summary>Animates the ball's skin: it rolls and stretches as the ball moves. When the ball stops, the skin wobbles and turns to face the player.</summary>
public class BallSkinAnimation : Component
{
    /// <summary>The skin's model. It rotates, while this object above it is stretched in the direction of movement.</summary>
    public Transform skin = null!;

    /// <summary>Radius of the ball, and the share by which it is stretched at full speed.</summary>
    public float radius = 0.5f, stretch = 0.15f;

    /// <summary>Angles of the skin at rest, in degrees in the world.</summary>
    public Vector3 resting;

    /// <summary>How fast the skin stretches during a roll, and turns to face the player afterwards, as a rate per second.</summary>
    public float pace = 18;

    /// <summary>How fast the wobble fades after the ball has stopped, as a rate per second.</summary>
    public float damping = 11;

    /// <summary>Frequency of the wobble, in radians per second.</summary>
    public float wobble = 28;

    UnitSplat? ball;
    Quaternion turned;
    float longer;
    double stoppedAt = double.NegativeInfinity;

    protected override void OnCreated()
    {
        ball = Object.GetAbove<UnitSplat>();
        skin.Rotation = turned = EulerAngles.ToRotation(resting);
    }

    protected override void OnFrame()
    {
        var share = Clock.SmoothingFactor(pace);
        if (ball is { IsRolling: true }) Roll(ball.speed * Clock.Delta, share);
        else Rest(share);
        skin.Rotation = turned;
        Transform.LocalScale = new(1 - longer / 2, 1 - longer / 2, 1 + longer);
    }

    void Roll(float way, float share)
    {
        turned = Quaternion.Normalize(Quaternion.CreateFromAxisAngle(Transform.Right, way / radius) * turned);
        longer = float.Lerp(longer, stretch, share);
        stoppedAt = Clock.Time;
    }

    void Rest(float share)
    {
        turned = Quaternion.Slerp(turned, EulerAngles.ToRotation(resting), share);
        var since = (float)Math.Min(Clock.Time - stoppedAt, 1);
        longer = -stretch * MathF.Exp(-damping * since) * MathF.Sin(wobble * since);
    }
}
