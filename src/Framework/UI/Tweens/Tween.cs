namespace Vrex;

/// <summary>A running animation of a value, with methods to configure it in the same line. It ends when the animated object is destroyed.</summary>
public readonly record struct Tween(string Id)
{
    /// <summary>Number of loops of an animation without an end.</summary>
    const int ForEver = -1;

    static ITweenAnimation Tweens => MonoBehaviourBase.Tweener!;

    /// <summary>Moves an object to a position relative to its parent.</summary>
    public static Tween Move(Transform thing, Vector2 to, float time, Ease ease) => Eased(Tweens.DOLocalMove(thing, new(to, 0), time), ease);

    /// <summary>Moves an object sideways to a position relative to its parent.</summary>
    public static Tween MoveX(Transform thing, float to, float time, Ease ease) => Eased(Tweens.DOLocalMoveX(thing, to, time), ease);

    /// <summary>Moves an object up or down to a position relative to its parent.</summary>
    public static Tween MoveY(Transform thing, float to, float time, Ease ease) => Eased(Tweens.DOLocalMoveY(thing, to, time), ease);
    public static Tween Scale(Transform thing, Vector3 to, float time, Ease ease) => Eased(Tweens.DOScale(thing, to, time), ease);
    public static Tween ScaleY(Transform thing, float to, float time, Ease ease) => Eased(Tweens.DOScaleY(thing, to, time), ease);

    /// <summary>Turns an object to an angle, in degrees.</summary>
    public static Tween Turn(Transform thing, float to, float time, Ease ease) => Eased(Tweens.DOLocalRotate(thing, new(0, 0, to), time), ease);

    /// <summary>Turns an object by a number of degrees, which may be more than a full turn.</summary>
    public static Tween Spin(Transform thing, float by, float time, Ease ease) =>
        Eased(Tweens.DOLocalRotate(thing, new(0, 0, by), time, RotateMode.LocalAxisAdd), ease);

    /// <summary>Moves an object to an offset from its anchors.</summary>
    public static Tween Slide(Transform thing, Vector2 to, float time, Ease ease) =>
        Eased(Tweens.To(() => thing.Offset, offset => thing.Offset = offset, to, time), ease).Of(thing);

    /// <summary>Changes the opacity of a widget, 0 to 1.</summary>
    public static Tween Fade(Widget thing, float to, float time, Ease ease) =>
        Eased(Tweens.To(() => thing.Color.A, alpha => thing.Color = thing.Color with { A = alpha }, to, time), ease).Of(thing.Transform);

    /// <summary>Changes the colour of a widget.</summary>
    public static Tween Tint(Widget thing, Color to, float time) =>
        Eased(Tweens.To(() => thing.Color, color => thing.Color = color, to, time), Ease.Linear).Of(thing.Transform);

    /// <summary>Plays animations one after the other.</summary>
    public static Tween Sequence(params Tween[] steps) => Join(steps, 1);

    /// <summary>Plays animations one after the other, again and again.</summary>
    public static Tween Loop(params Tween[] steps) => Join(steps, ForEver);

    public Tween WithDelay(float delay)
    {
        Tweens.SetDelay(Id, delay);
        return this;
    }

    /// <summary>Changes the speed of this animation only. 1 is normal, 2 is twice as fast.</summary>
    public Tween WithTimeScale(float pace)
    {
        Tweens.SetTimeScale(Id, pace);
        return this;
    }

    public Tween OnStart(Action action)
    {
        Tweens.OnStart(Id, action);
        return this;
    }

    public Tween OnComplete(Action action)
    {
        Tweens.OnComplete(Id, action);
        return this;
    }

    /// <summary>Names the animated object, so that the animation ends when the object is destroyed.</summary>
    Tween Of(Transform thing)
    {
        Tweens.SetTarget(Id, thing);
        return this;
    }

    static Tween Eased(string id, Ease ease)
    {
        Tweens.SetEase(id, ease);
        return new(id);
    }

    static Tween Join(Tween[] steps, int loops) => new(Tweens.CreateSequence(Array.ConvertAll(steps, step => step.Id), loops));
}
