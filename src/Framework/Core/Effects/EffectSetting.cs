namespace Vrex;

/// <summary>The effect that an object shows on one occasion, and where.</summary>
public class EffectSetting
{
    public int id = -1;

    /// <summary>At the object itself, if nothing is said.</summary>
    public List<Transform> points = [];

    /// <summary>Whether the effect goes where its point goes.</summary>
    public bool setParent;
    public EffectTarget target = EffectTarget.Shot;

    public EffectSetting() { }

    public EffectSetting(EffectTarget target, int id, params Transform[] points)
    {
        this.target = target;
        this.id = id;
        this.points = [.. points];
    }

    public void SetEfect(int effectId) => id = effectId;

    internal void Play(IEffects effects, Transform owner)
    {
        if (points.Count == 0) effects.Play(id, owner, setParent);
        foreach (var point in points) effects.Play(id, point, setParent);
    }
}

/// <summary>The occasion on which an object shows an effect or plays a sound.</summary>
public enum EffectTarget
{
    None = 0,
    Destroy = 1,
    Kill = 2,
    Hit = 3,
    Shot = 4,
    Reloading = 5,
    Wield = 6,
    UnWield = 7,
    Dry = 8,
    Step = 9,
    PickUp = 10,
    Stop = 11,
}
