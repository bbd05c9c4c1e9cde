namespace Vrex;

/// <summary>An effect that an object shows on one kind of event, such as a shot, and its positions.</summary>
public class EffectSetting
{
    /// <summary>Number of the effect to show, as in <see cref="Effects.effects"/>; -1 for none.</summary>
    public int id = -1;

    /// <summary>Positions of the effect. If empty, it appears at the object itself.</summary>
    public List<Transform> points = [];

    /// <summary>Whether the effect moves along with its position.</summary>
    public bool setParent;

    /// <summary>Event that shows the effect.</summary>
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

/// <summary>Events on which an object shows an effect or plays a sound.</summary>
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
