namespace Engine;

/// <summary>Passes presses on this object, and the pointer's coming and going, on to listeners from content or code.</summary>
public sealed class PointerSignals : Component, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit
{
    public Signal<PointerEvent> down = new(), up = new(), click = new(), enter = new(), exit = new();

    public void OnPointerDown(PointerEvent pointer) => down.Send(pointer);
    public void OnPointerUp(PointerEvent pointer) => up.Send(pointer);
    public void OnPointerClick(PointerEvent pointer) => click.Send(pointer);
    public void OnPointerEnter(PointerEvent pointer) => enter.Send(pointer);
    public void OnPointerExit(PointerEvent pointer) => exit.Send(pointer);
}
