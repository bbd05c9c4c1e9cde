using System.Numerics;

namespace Engine;

/// <summary>One press of the pointer, from going down to release. It ends as a click or as a drag.</summary>
sealed class Press
{
    /// <summary>How far the pointer must move before a press becomes a drag, as a fraction of the window's shorter side. A finger never rests quite still.</summary>
    const float DragThreshold = 0.015f;

    readonly SceneObject? target, release, click;

    /// <summary>Position of the pointer when the press began, in window pixels.</summary>
    readonly Vector2 start;

    /// <summary>Real time in seconds at which the press began.</summary>
    readonly double time = Clock.RealTime;
    bool begun;

    internal Press(PointerEvent pointer)
    {
        target = pointer.Under;
        start = pointer.Position;
        release = PointerEventDispatcher.FindHandler<IPointerUp>(target);
        click = PointerEventDispatcher.FindHandler<IPointerClick>(target);
        if (click?.Get<Button>()?.TryAcceptPress() == false) click = null;
        else MisclickGuard.NotePressed(click);
        Object = PointerEventDispatcher.FindHandler<IPointerDown>(target) ?? click;
        PointerEventDispatcher.Dispatch<IPointerDown>(Object, pointer with { Pressed = Object }, static (handler, at) => handler.OnPointerDown(at));
    }

    /// <summary>The object that received the press, or null.</summary>
    internal SceneObject? Object { get; }

    /// <summary>The object being dragged, or null.</summary>
    internal SceneObject? Dragged { get; private set; }

    /// <summary>Once the pointer has moved far enough, starts to drag the pressed object, or its nearest parent that can be dragged in this direction.</summary>
    internal void LookForDrag(Vector2 position)
    {
        var way = position - start;
        if (Dragged != null || way.Length() < DragThreshold * Math.Min(Display.Size.X, Display.Size.Y)) return;
        for (var at = target?.Transform; at != null && Dragged == null; at = at.Parent)
            foreach (var component in at.Object.Components)
                if (component is IDrag drag && component.IsOn && drag.CanDrag(way)) Dragged = at.Object;
    }

    /// <summary>Notifies the dragged object, if there is one, that the pointer has moved. One that was hidden meanwhile, such as a slider in a closed window, stays as it is.</summary>
    internal void Move(PointerEvent pointer)
    {
        if (Dragged is not { ActiveInScene: true }) return;
        if (!begun) PointerEventDispatcher.Dispatch<IBeginDrag>(Dragged, pointer, static (handler, at) => handler.OnBeginDrag(at));
        if (!begun || pointer.Delta != Vector2.Zero) PointerEventDispatcher.Dispatch<IDrag>(Dragged, pointer, static (handler, at) => handler.OnDrag(at));
        begun = true;
    }

    /// <summary>Handles the end of the press, as a click or as the end of a drag. A lost press is neither a click nor a drop: see <see cref="InputState.WasLost"/>.</summary>
    internal void End(PointerEvent pointer)
    {
        var isLost = InputState.WasLost(Key.MouseLeft);
        PointerEventDispatcher.Dispatch<IPointerUp>(release, pointer, static (handler, at) => handler.OnPointerUp(at));
        if (Dragged == null)
        {
            if (isLost) return;
            // The payment of the first click may come while the second one is down.
            var isRepeated = click?.Get<Button>() != null && MisclickGuard.IsRepeated(time, click);
            if (isRepeated || click != PointerEventDispatcher.FindHandler<IPointerClick>(pointer.Under)) return;
            MisclickGuard.NoteDone(time, click);
            PointerEventDispatcher.Dispatch<IPointerClick>(click, pointer, static (handler, at) => handler.OnPointerClick(at));
            return;
        }
        if (!isLost) PointerEventDispatcher.Dispatch<IDrop>(PointerEventDispatcher.FindHandler<IDrop>(pointer.Under), pointer, static (handler, at) => handler.OnDrop(at));
        PointerEventDispatcher.Dispatch<IEndDrag>(Dragged, pointer, static (handler, at) => handler.OnEndDrag(at));
    }
}
