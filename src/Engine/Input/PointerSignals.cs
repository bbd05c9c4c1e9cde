namespace Engine;

/// <summary>Sends signals when its object is pressed, released, clicked, entered or left by the pointer. Content files and code can listen to them.</summary>
public sealed class PointerSignals : Component, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit
{
    public Signal<PointerEvent> Down { get; set; } = new();
    public Signal<PointerEvent> Up { get; set; } = new();
    public Signal<PointerEvent> Click { get; set; } = new();
    public Signal<PointerEvent> Enter { get; set; } = new();
    public Signal<PointerEvent> Exit { get; set; } = new();

    public void OnPointerDown(PointerEvent pointer) => Down.Send(pointer);
    public void OnPointerUp(PointerEvent pointer) => Up.Send(pointer);
    public void OnPointerClick(PointerEvent pointer) => Click.Send(pointer);
    public void OnPointerEnter(PointerEvent pointer) => Enter.Send(pointer);
    public void OnPointerExit(PointerEvent pointer) => Exit.Send(pointer);
}
