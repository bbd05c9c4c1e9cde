namespace Engine;

/// <summary>
/// Passes drags of this object, and drops on it, on to listeners from content or code. Apart from
/// <see cref="PointerSignals"/>, so that a list can still be scrolled by a thing that only wants presses.
/// </summary>
public sealed class DragSignals : Component, IBeginDrag, IDrag, IEndDrag, IDrop
{
    public Signal<PointerEvent> Begin { get; set; } = new();
    public Signal<PointerEvent> Drag { get; set; } = new();
    public Signal<PointerEvent> End { get; set; } = new();
    public Signal<PointerEvent> Drop { get; set; } = new();

    public void OnBeginDrag(PointerEvent pointer) => Begin.Send(pointer);
    public void OnDrag(PointerEvent pointer) => Drag.Send(pointer);
    public void OnEndDrag(PointerEvent pointer) => End.Send(pointer);
    public void OnDrop(PointerEvent pointer) => Drop.Send(pointer);
}
