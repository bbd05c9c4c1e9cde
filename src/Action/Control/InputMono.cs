namespace Vrex;

/// <summary>Moves the unit on its object by how far a touch moves in a frame, in pixels. Without a touch the last direction stays.</summary>
public class InputMono : Component
{
    readonly Touch touch = new();

    public PController? PController => field = field.AliveOrNull() ?? Get<PController>();

    protected override void OnFrame()
    {
        touch.Update();
        if (touch.IsHeld || touch.Ended) PController?.SetAxis(touch.Moved.X, touch.Moved.Y);
    }
}
