using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Tests whether a reference is still usable, that is neither null, nor a destroyed object or component, nor a finished routine.</summary>
public static class Alive
{
    /// <summary>Whether the reference is neither null, nor a destroyed object or component, nor a finished routine.</summary>
    public static bool IsAlive([NotNullWhen(true)] this object? thing) => thing switch
    {
        null => false,
        Component component => !component.IsDestroyed,
        SceneObject sceneObject => !sceneObject.IsDestroyed,
        Transform transform => !transform.Object.IsDestroyed,
        Routine routine => routine.IsRunning,
        _ => true,
    };

    /// <summary>Returns the reference if it is alive, otherwise null. Meant for use with ?. and ??.</summary>
    public static T? AliveOrNull<T>(this T? thing) where T : class => thing.IsAlive() ? thing : null;
}
