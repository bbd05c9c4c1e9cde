namespace Vrex;

/// <summary>Makes impacts. A game with bonuses has one among its start-up objects; it is no registered service.</summary>
public class ImpactFactory : Component
{
    static ImpactFactory? instance;

    /// <param name="parameters">The kind and the deltas; for what takes time, seconds and the number of repeats.</param>
    public static IImpact? CreateImpact(params object?[] parameters)
    {
        if (instance != null) return instance.Create(parameters);
        Log.Info("Instance of impact factory is null!");
        return null;
    }

    public virtual IImpact? Create(object?[] parameters)
    {
        var (delta, seconds) = (parameters.Get<Settings>(0) ?? new(), parameters.Get<float>(0));
        return parameters.Get<ImpactType>(0) switch
        {
            ImpactType.Permanent => new PermanentChanger(delta),
            ImpactType.Periodic => new PeriodicChanger(delta, seconds, parameters.Int()),
            ImpactType.Timer => new TimerChanger(delta, seconds),
            _ => null,
        };
    }

    protected override void OnCreated()
    {
        if (Transform.Parent == null) Object.SurviveScenes();
        instance = this;
    }

    protected override void OnDestroyed()
    {
        if (instance == this) instance = null;
    }
}
