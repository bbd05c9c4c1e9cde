namespace Vrex;

/// <summary>Knows which effect an object shows on each occasion.</summary>
public interface IEffectSettings : ISubscriber
{
    Transform? Play(EffectTarget target, Vector3 point, Quaternion rotation);
    void SetEffect(EffectTarget target, int effectId);
}
