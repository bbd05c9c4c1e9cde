using System.Runtime.CompilerServices;

namespace Vrex;

/// <summary>Runs routines on its own object, which outlives scenes and is never switched off.</summary>
public class Coroutines : StaticBehaviour, ICoroutines
{
    /// <summary>Weak, since nobody says when an owner is no longer needed.</summary>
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

/// <summary>Runs routines for owners that cannot run them themselves: one at a time for each owner.</summary>
public interface ICoroutines : IStatic
{
    void StopStaticCoroutine(object sender);

    /// <summary>Stops the routine that this owner started before.</summary>
    void StartStaticCoroutine(object sender, IEnumerator<Wait> method);
}
