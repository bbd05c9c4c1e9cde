namespace Vrex;

public static partial class ExtensionMethods
{
    /// <summary>Calls every listener. If one throws, the error is logged, and the remaining listeners are still called.</summary>
    public static void InvokeSafely(this Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try { listener(); }
            catch (Exception error) { Log.Error(error, listener.Target); }
    }

    /// <summary>
    /// Returns the listeners without those of destroyed components. Events that outlive their listeners call it in their getter, which <c>+=</c>
    /// and each notification use.
    /// </summary>
    public static Action? WithoutDestroyed(this Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            if (listener.Target is Component component && !component.IsAlive()) listeners -= listener;
        return listeners;
    }
}
