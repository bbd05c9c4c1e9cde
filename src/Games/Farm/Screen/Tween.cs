using ZuTools;

namespace Vrex.UI.FARM;

/// <summary>
/// A tween that has just begun, for saying more about it in the same line. It ends with the object that it moves.
/// </summary>
public readonly record struct Tween(string Id)
{
    const int ForEver = -1;

    static ITweenAnimation Tweens => MonoBehaviourBase.Tweener!;

    public static Tween Move(Transform thing, Vector2 to, float time, Ease ease) => Eased(Tweens.DOLocalMove(thing, new(to, 0), time), ease);
    public static Tween MoveX(Transform thing, float to, float time, Ease ease) => Eased(Tweens.DOLocalMoveX(thing, to, time), ease);
    public static Tween MoveY(Transform thing, float to, float time, Ease ease) => Eased(Tweens.DOLocalMoveY(thing, to, time), ease);
    public static Tween Scale(Transform thing, Vector3 to, float time, Ease ease) => Eased(Tweens.DOScale(thing, to, time), ease);
    public static Tween ScaleY(Transform thing, float to, float time, Ease ease) => Eased(Tweens.DOScaleY(thing, to, time), ease);
    public static Tween Turn(Transform thing, float to, float time, Ease ease) => Eased(Tweens.DOLocalRotate(thing, new(0, 0, to), time), ease);

    /// <summary>Turns it by all those degrees, also more than once round.</summary>
    public static Tween Spin(Transform thing, float by, float time, Ease ease) =>
        Eased(Tweens.DOLocalRotate(thing, new(0, 0, by), time, RotateMode.LocalAxisAdd), ease);

    /// <summary>Moves it to that offset from its anchors.</summary>
    public static Tween Slide(Transform thing, Vector2 to, float time, Ease ease) =>
        Eased(Tweens.To(() => thing.Offset, offset => thing.Offset = offset, to, time), ease).Of(thing);

    public static Tween Fade(Widget thing, float to, float time, Ease ease) =>
        Eased(Tweens.To(() => thing.Color.A, alpha => thing.Color = thing.Color with { A = alpha }, to, time), ease).Of(thing.Transform);

    public static Tween Tint(Widget thing, Color to, float time) =>
        Eased(Tweens.To(() => thing.Color, color => thing.Color = color, to, time), Ease.Linear).Of(thing.Transform);

    /// <summary>One after the other.</summary>
    public static Tween Sequence(params Tween[] steps) => Join(steps, 1);

    /// <summary>One after the other, for ever.</summary>
    public static Tween Loop(params Tween[] steps) => Join(steps, ForEver);

    public Tween WithDelay(float delay)
    {
        Tweens.SetDelay(Id, delay);
        return this;
    }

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

/// <summary>Makes the pictures that fly across the screen.</summary>
public static class ImageExtensions
{
    /// <summary>A copy that lies where the image is seen, below another parent and behind that one's other children.</summary>
    public static Transform CopyTo(this Image image, Transform parent)
    {
        var copy = new SceneObject(image.Object.Name, parent).Add<Image>();
        copy.Picture = image.Picture;
        copy.CatchesPointer = false;
        var (rect, from) = (copy.Transform, image.Transform);
        rect.Size = from.Size;
        rect.Pivot = from.Pivot;
        rect.LocalScale = from.WorldScale / parent.WorldScale;
        rect.Position = from.Position;
        rect.SiblingIndex = 0;
        return rect;
    }
}

/// <summary>For views whose way is only known while the game runs.</summary>
public static class ZuViewExtensions
{
    /// <summary>Says where the first move of that set leads.</summary>
    public static void MoveWith(this ZuView view, UIAnimationEvent set, Vector2 to) =>
        view.GetSet(set)!.SetValueForFirst(ZuAnimation.Type.Move, new(to, 0, 0));
}
