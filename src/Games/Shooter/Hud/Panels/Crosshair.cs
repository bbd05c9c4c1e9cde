namespace Vrex.UI;

/// <summary>The crosshair. It grows with each shot, and is hidden while the player looks through the scope.</summary>
public class Crosshair : BattlePanel
{
    public Image image = null!;

    /// <summary>Greatest growth of the crosshair, as a share of its normal size. 1 doubles the size.</summary>
    public float dumpForce = 1;

    /// <summary>Number of quick shots after which the crosshair has its greatest size.</summary>
    public float dumpDelta = 5;

    /// <summary>Growth that is lost per second.</summary>
    public float dumpTime = 0.5f;

    /// <summary>Present growth, as a share of the normal size. At 1 the crosshair is twice as large.</summary>
    public float currentValue;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Zoom) image.Enabled = !parameters.Get<bool>(0);
        if (message == Message.Shot) currentValue = Math.Min(dumpForce, currentValue + dumpForce / dumpDelta);
    }

    protected override void OnFrame()
    {
        currentValue = Math.Max(0, currentValue - dumpTime * Clock.Delta);
        Transform.LocalScale = new(1 + currentValue, 1 + currentValue, 1);
    }
}
