namespace Engine;

/// <summary>Finds the objects that handle a pointer event, and tells their components.</summary>
static class PointerEventDispatcher
{
    /// <summary>The object itself or its nearest parent with a component that is on and wants the event.</summary>
    internal static SceneObject? FindHandler<T>(SceneObject? from) where T : class
    {
        for (var at = from?.Transform; at != null; at = at.Parent)
            if (Wants<T>(at.Object)) return at.Object;
        return null;
    }

    /// <summary>An error in one handler doesn't keep the event from the next.</summary>
    internal static void Dispatch<T>(SceneObject? target, PointerEvent pointer, Action<T, PointerEvent> step) where T : class
    {
        if (!target.IsAlive()) return;
        for (var i = 0; i < target.Components.Count; i++)
            if (target.Components[i] is T handler && target.Components[i].Enabled)
                try { step(handler, pointer); }
                catch (Exception error) { Log.Error(error, handler); }
    }

    static bool Wants<T>(SceneObject target) where T : class
    {
        for (var i = 0; i < target.Components.Count; i++)
            if (target.Components[i] is T && target.Components[i].IsOn) return true;
        return false;
    }
}
