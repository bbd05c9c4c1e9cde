using System.Runtime.CompilerServices;

namespace Vrex;

/// <summary>Service that runs routines on its own object. The object outlives scenes and is never disabled, so the routines are not interrupted.</summary>
public class Coroutines : StaticBehaviour, ICoroutines
{
    /// <summary>Running routine of each owner. Weak references, since nobody says when an owner is no longer needed.</summary>
    readonly ConditionalWeakTable<object, Routine> routines = [];

    public override StaticType StaticType => StaticType.Coroutines;

    public virtual void StopStaticCoroutine(object sender)
    {
        if (routines.TryGetValue(sender, out var routine)) routine.Stop();
    }

    public virtual void StartStaticCoroutine(object sender, IEnumerator<Wait> method)
    {
        StopStaticCoroutine(sender);
        routines.AddOrUpdate(sender, StartRoutine(method));
    }
}

/// <summary>Runs routines for objects that cannot run them themselves, one at a time for each owner.</summary>
public interface ICoroutines : IStatic
{
    /// <summary>Stops the routine of this owner, if one is running.</summary>
    void StopStaticCoroutine(object sender);

    /// <summary>Starts a routine for this owner. Stops the owner's previous one.</summary>
    /// <param name="sender">The owner. Pass the same object to stop the routine.</param>
    void StartStaticCoroutine(object sender, IEnumerator<Wait> method);
}
