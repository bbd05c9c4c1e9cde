namespace Vrex;

/// <summary>Moves its object across its parent at constant speed. Once it has left on one side, it comes back on the other.</summary>
public class Drift : Component
{
    /// <summary>Speed in canvas units per second; negative to move left.</summary>
    public float speed;

    /// <summary>Extra distance in canvas units that the object moves out of sight before it comes back.</summary>
    public float beyond;

    protected override void OnFrame()
    {
        var half = Transform.Parent!.Size.X / 2 + Transform.Size.X + beyond;
        var x = Transform.LocalPosition.X + speed * Clock.Delta;
        if (Math.Abs(x) > half) x = speed > 0 ? -half : half;
        Transform.LocalPosition = Transform.LocalPosition with { X = x };
    }
}
