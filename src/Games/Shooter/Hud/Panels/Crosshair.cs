namespace Vrex.UI;

/// <summary>The cross in the middle. It swells with each shot, and gives way to the scope.</summary>
public class Crosshair : BattlePanel
{
    public Image image = null!;

    /// <summary>The most that it swells, and the shots that this takes.</summary>
    public float dumpForce = 1, dumpDelta = 5;

    /// <summary>What it loses of that in a second.</summary>
    public float dumpTime = 0.5f;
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
