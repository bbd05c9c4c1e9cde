using System.Numerics;

namespace Engine;

/// <summary>One press of the pointer, from going down to being let go: it ends as a click or as a drag.</summary>
sealed class Press
{
    /// <summary>As a part of the window's shorter side; a finger never rests quite still.</summary>
    const float DragThreshold = 0.015f;

    readonly SceneObject? target, release, click;
    bool begun;

    internal Press(PointerEvent pointer)
    {
        target = pointer.Under;
        Start = pointer.Position;
        release = PointerEventDispatcher.FindHandler<IPointerUp>(target);
        click = PointerEventDispatcher.FindHandler<IPointerClick>(target);
        if (click?.Get<Button>()?.TryAcceptPress() == false) click = null;
        else MisclickGuard.NotePressed(click);
        Object = PointerEventDispatcher.FindHandler<IPointerDown>(target) ?? click;
        PointerEventDispatcher.Dispatch<IPointerDown>(Object, pointer with { Pressed = Object }, static (handler, at) => handler.OnPointerDown(at));
    }

    internal Vector2 Start { get; }
    internal SceneObject? Object { get; }
    internal SceneObject? Dragged { get; private set; }

    internal static bool IsNear(Vector2 a, Vector2 b) => Vector2.Distance(a, b) < DragThreshold * Math.Min(Display.Size.X, Display.Size.Y);

    /// <summary>Far enough from where it began, the press drags the nearest thing that can go this way.</summary>
    internal void LookForDrag(Vector2 position)
    {
        var way = position - Start;
        if (Dragged != null || IsNear(Start, position)) return;
        for (var at = target?.Transform; at != null && Dragged == null; at = at.Parent)
            foreach (var component in at.Object.Components)
                if (component is IDrag drag && component.IsOn && drag.CanDrag(way)) Dragged = at.Object;
    }

    internal void Move(PointerEvent pointer)
    {
        if (Dragged == null) return;
        if (!begun) PointerEventDispatcher.Dispatch<IBeginDrag>(Dragged, pointer, static (handler, at) => handler.OnBeginDrag(at));
        if (!begun || pointer.Delta != Vector2.Zero) PointerEventDispatcher.Dispatch<IDrag>(Dragged, pointer, static (handler, at) => handler.OnDrag(at));
        begun = true;
    }

    internal void End(PointerEvent pointer)
    {
        PointerEventDispatcher.Dispatch<IPointerUp>(release, pointer, static (handler, at) => handler.OnPointerUp(at));
        if (Dragged == null)
        {
            if (click == PointerEventDispatcher.FindHandler<IPointerClick>(pointer.Under)) PointerEventDispatcher.Dispatch<IPointerClick>(click, pointer, static (handler, at) => handler.OnPointerClick(at));
            return;
        }
        PointerEventDispatcher.Dispatch<IDrop>(PointerEventDispatcher.FindHandler<IDrop>(pointer.Under), pointer, static (handler, at) => handler.OnDrop(at));
        PointerEventDispatcher.Dispatch<IEndDrag>(Dragged, pointer, static (handler, at) => handler.OnEndDrag(at));
    }
}
