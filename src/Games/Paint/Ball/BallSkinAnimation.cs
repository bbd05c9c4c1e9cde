namespace Vrex;

/// <summary>Makes a skin roll and stretch with its ball. Once that rests, it wobbles, and rights itself to look at the player.</summary>
public class BallSkinAnimation : Component
{
    /// <summary>Turned below this object, which is stretched along the way.</summary>
    public Transform skin = null!;
    public float radius = 0.5f, stretch = 0.15f;

    /// <summary>Its angles in the world when it rests.</summary>
    public Vector3 resting;

    /// <summary>Per second: how fast it follows, how fast a wobble dies down, and the radians of that wobble.</summary>
    public float pace = 18, damping = 11, wobble = 28;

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
        var share = 1 - MathF.Exp(-pace * Clock.Delta);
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
