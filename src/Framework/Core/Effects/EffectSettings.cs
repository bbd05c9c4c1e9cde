namespace Vrex;

/// <summary>Which effect an object shows on each occasion.</summary>
public class EffectSettings : DescribedBehaviour, IEffectSettings
{
    public List<EffectSetting> settings = [];

    public Transform? Play(EffectTarget target, Vector3 point, Quaternion rotation) =>
        Find(target) is { } setting ? Effects?.Play(setting.id, point, rotation) : null;

    public void SetEffect(EffectTarget target, int effectId) => Find(target)?.SetEfect(effectId);

    public void SetEffect(EffectTarget target, int effectId, params Transform[] points)
    {
        settings.RemoveAll(setting => setting.target == target);
        settings.Add(new(target, effectId, points));
    }

    /// <summary>An effect is requested at the transform that comes with the message, or else at its own points.</summary>
    public void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.EffectRequest || Effects is not { } effects || Find(parameters.Get<EffectTarget>(0)) is not { } setting) return;
        if (parameters.Get<Transform>(0) is { } place) effects.Play(setting.id, place, setting.setParent);
        else setting.Play(effects, Transform);
    }

    /// <summary>Of two for the same occasion the later one counts.</summary>
    EffectSetting? Find(EffectTarget target)
    {
        for (var i = settings.Count - 1; i >= 0; i--)
            if (settings[i].target == target) return settings[i];
        return null;
    }
}

/// <summary>Knows which effect an object shows on each occasion.</summary>
public interface IEffectSettings : ISubscriber
{
    Transform? Play(EffectTarget target, Vector3 point, Quaternion rotation);
    void SetEffect(EffectTarget target, int effectId);
}
