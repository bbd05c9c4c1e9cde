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
        if (!use || !image.IsAlive() || MonoBehaviourBase.Tweener is not { } tweens) return false;
        Stop();
        image.Color = startValue;
        playing = tweens.To(() => image.Color, color => image.Color = color, endValue, time);
        tweens.SetTarget(playing, image);
        tweens.SetEase(playing, Ease.Linear);
        tweens.SetDelay(playing, delay);
        if (mode == TweenMode.PingPong) tweens.SetLoops(playing, cycles * 2, LoopType.Yoyo);
        else tweens.SetLoops(playing, cycles, LoopType.Restart);
        tweens.OnComplete(playing, OnEndTweenMethod);
        return true;
    }

    public override void Stop()
    {
        if (playing != null) MonoBehaviourBase.Tweener?.Kill(playing);
    }
}
