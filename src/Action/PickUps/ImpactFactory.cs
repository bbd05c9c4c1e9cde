namespace Vrex;

/// <summary>Creates impacts. A game with bonuses needs one among its start-up objects.</summary>
public class ImpactFactory : Factory<ImpactFactory>
{
    /// <summary>Creates an impact; null if there is no factory in the scene.</summary>
    /// <param name="parameters">The type and the deltas. An impact that takes time also needs its seconds and the number of repeats.</param>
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
