namespace Vrex;

public static partial class ExtensionMethods
{
    /// <summary>Calls every listener. The error of one is logged, and stops neither the others nor what the caller was doing.</summary>
    public static void InvokeSafely(this Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try { listener(); }
            catch (Exception error) { Log.Error(error, listener.Target); }
    }
}
