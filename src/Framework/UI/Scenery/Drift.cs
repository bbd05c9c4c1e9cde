namespace Vrex;

/// <summary>Carries its object across its parent, and in again from the other side.</summary>
public class Drift : Component
{
    /// <summary>Units in a second; to the left below 0.</summary>
    public float speed;

    /// <summary>How far out of sight it goes before it comes back.</summary>
    public float beyond;

    protected override void OnFrame()
    {
        var half = Transform.Parent!.Size.X / 2 + Transform.Size.X + beyond;
        var x = Transform.LocalPosition.X + speed * Clock.Delta;
        if (Math.Abs(x) > half) x = speed > 0 ? -half : half;
        Transform.LocalPosition = Transform.LocalPosition with { X = x };
    }
}
