namespace Vrex;

/// <summary>Makes impacts. A game with bonuses has one among its start-up objects.</summary>
public class ImpactFactory : Factory<ImpactFactory>
{
    /// <param name="parameters">The kind and the deltas; for what takes time, seconds and the number of repeats.</param>
    public static IImpact? CreateImpact(params object?[] parameters)
    {
        if (Instance != null) return Instance.Create(parameters);
        Log.Info("Instance of impact factory is null!");
        return null;
    }

    public virtual IImpact? Create(object?[] parameters)
    {
        var delta = parameters.Get<Settings>(0) ?? new();
        var seconds = parameters.Get<float>(0);
        return parameters.Get<ImpactType>(0) switch
        {
            ImpactType.Permanent => new PermanentChanger(delta),
            ImpactType.Periodic => new PeriodicChanger(delta, seconds, parameters.Int()),
            ImpactType.Timer => new TimerChanger(delta, seconds),
            _ => null,
        };
    }
}
