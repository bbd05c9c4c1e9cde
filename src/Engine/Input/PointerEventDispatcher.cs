namespace Engine;

/// <summary>Finds the object that handles a pointer event, and calls its components.</summary>
static class PointerEventDispatcher
{
    /// <summary>Returns the object itself or its nearest parent with an active component of type T, or null.</summary>
    internal static SceneObject? FindHandler<T>(SceneObject? from) where T : class
    {
        for (var at = from?.Transform; at != null; at = at.Parent)
            if (Wants<T>(at.Object)) return at.Object;
        return null;
    }

    /// <summary>Calls all enabled components of type T on an object. An exception in one of them is logged and doesn't stop the others.</summary>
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
