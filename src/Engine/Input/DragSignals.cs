namespace Engine;

/// <summary>
/// Passes drags of this object, and drops on it, on to listeners from content or code. Apart from
/// <see cref="PointerSignals"/>, so that a list can still be scrolled by a thing that only wants presses.
/// </summary>
public sealed class DragSignals : Component, IBeginDrag, IDrag, IEndDrag, IDrop
{
    public Signal<PointerEvent> begin = new(), drag = new(), end = new(), drop = new();

    public void OnBeginDrag(PointerEvent pointer) => begin.Send(pointer);
    public void OnDrag(PointerEvent pointer) => drag.Send(pointer);
    public void OnEndDrag(PointerEvent pointer) => end.Send(pointer);
    public void OnDrop(PointerEvent pointer) => drop.Send(pointer);
}
