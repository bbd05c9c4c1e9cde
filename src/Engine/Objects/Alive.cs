using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>The one test for a reference that may have gone: nothing, a destroyed object or component, a finished routine.</summary>
public static class Alive
{
    public static bool IsAlive([NotNullWhen(true)] this object? thing) => thing switch
    {
        null => false,
        Component component => !component.IsDestroyed,
        SceneObject sceneObject => !sceneObject.IsDestroyed,
        Transform transform => !transform.Object.IsDestroyed,
        Routine routine => routine.IsRunning,
        _ => true,
    };

    /// <summary>The reference itself while it is alive, else nothing: for use with ?. and ??.</summary>
    public static T? AliveOrNull<T>(this T? thing) where T : class => thing.IsAlive() ? thing : null;
}
