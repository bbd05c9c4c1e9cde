namespace Engine;

/// <summary>Lifts its object, with all below it, over or under the rest of its canvas, wherever it hangs there.</summary>
public sealed class DrawingLayer : Component, ISetting
{
    /// <summary>Higher levels cover lower ones; what has no drawing layer lies on 0.</summary>
    public int Level { get; set; }

    Setting ISetting.Change(Setting outer) => outer with { Level = Level };
}
