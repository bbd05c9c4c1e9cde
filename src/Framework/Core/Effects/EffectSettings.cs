namespace Vrex;

/// <summary>Effects that an object shows on events such as a shot or a hit.</summary>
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

    /// <summary>Shows the effect for an event: at the Transform sent with the message, or else at the effect's own positions.</summary>
    public void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.EffectRequest || Effects is not { } effects || Find(parameters.Get<EffectTarget>(0)) is not { } setting) return;
        if (parameters.Get<Transform>(0) is { } place) effects.Play(setting.id, place, setting.setParent);
        else setting.Play(effects, Transform);
    }

    /// <summary>Returns the effect for an event, or null. If several are listed, the last one is used.</summary>
    EffectSetting? Find(EffectTarget target)
    {
        for (var i = settings.Count - 1; i >= 0; i--)
            if (settings[i].target == target) return settings[i];
        return null;
    }
}

/// <summary>Shows the effects of an object.</summary>
public interface IEffectSettings : ISubscriber
{
    /// <summary>Shows the effect for an event at a point in the world. Returns null if there is none.</summary>
    Transform? Play(EffectTarget target, Vector3 point, Quaternion rotation);

    /// <summary>Changes which effect is shown on an event.</summary>
    void SetEffect(EffectTarget target, int effectId);
}
