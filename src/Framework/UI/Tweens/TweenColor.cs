/*
 * Plays a colour tween for an image through the tween service and keeps its id in `playing`, so
 * that Stop can kill it, also before each new start.
 */
namespace Vrex;

/// <summary>Changes the colour of an image.</summary>
public class TweenColor : TweenBase
{
    public Color startValue = Color.White;
    public Color endValue = Color.White;
    public Image? image;

    string? playing;

    public override bool Start()
    {
        if (!Use || !image.IsAlive() || MonoBehaviourBase.Tweener is not { } tweens) return false;
        Stop();
        // The tween reads its first value from the image, so the start colour must be in place
        // before it begins.
        image.Color = startValue;
        playing = tweens.To(() => image.Color, color => image.Color = color, endValue, Time);
        tweens.SetTarget(playing, image);
        tweens.SetEase(playing, Ease.Linear);
        tweens.SetDelay(playing, Delay);
        // The way there and the way back are one loop each, so 3 cycles become 6 loops.
        if (Mode == TweenMode.PingPong) tweens.SetLoops(playing, Cycles * 2, LoopType.Yoyo);
        else tweens.SetLoops(playing, Cycles, LoopType.Restart);
        tweens.OnComplete(playing, OnEndTweenMethod);
        return true;
    }

    public override void Stop()
    {
        if (playing != null) MonoBehaviourBase.Tweener?.Kill(playing);
    }
}
