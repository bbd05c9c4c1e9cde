namespace Vrex;

/// <summary>Runs routines for owners that cannot run them themselves: one at a time for each owner.</summary>
public interface ICoroutines : IStatic
{
    void StopStaticCoroutine(object sender);

    /// <summary>Stops the routine that this owner started before.</summary>
    void StartStaticCoroutine(object sender, IEnumerator<Wait> method);
}
