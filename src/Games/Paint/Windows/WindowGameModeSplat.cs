namespace Vrex.UI.SPLAT;

/// <summary>What lies over the maze in play: how it is done, in the first level, and after a while the offer to skip it for a video.</summary>
public class WindowGameModeSplat : WindowSplat
{
    const float SlideTime = 0.5f;

    public float timeToSkip = 15;
    public Button buttonSkip = null!;
    public ReferencePriceAds priceSkipAds = new();

    /// <summary>From where the button slides in, and to where.</summary>
    public Transform startPosition = null!, targetPosition = null!;

    /// <summary>All that goes once the level is won.</summary>
    public SceneObject? controls;

    /// <summary>The words stay for the whole first level, the hand until the ball has rolled.</summary>
    public SceneObject? lesson, hand;

    static FieldSplat? Field => GameControllerSplat.Instance?.Field;
    static UnitSplat? Ball => GameControllerSplat.Instance?.Ball;
    static bool IsWon => Field is { IsOver: true };

    /// <summary>A roll is waited for, since it may win; from a won level the way leads over its result.</summary>
    public override void Close(float timeout)
    {
        if (!IsWon) base.Close(Ball is { IsRolling: true } ? Clock.LongestFrame : timeout);
    }

    protected override void Init()
    {
        base.Init();
        pressEffect.Wire(buttonSkip, AskForVideo);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        buttonSkip.Transform.StopAllTweens();
        (buttonSkip.Transform.LocalPosition, buttonSkip.Transform.LocalScale) = (startPosition.LocalPosition, Vector3.One);
        buttonSkip.Interactable = false;
        lesson?.Active = Levels.Current == 0;
        ShowControls();
        StartRoutine(OfferSkip());
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        ShowControls();
    }

    void ShowControls()
    {
        controls?.Active = !IsWon;
        hand?.Active = Moves == 0;
    }

    IEnumerator<Wait> OfferSkip()
    {
        yield return Wait.Seconds(timeToSkip);
        buttonSkip.Transform.TweenPosition(() => buttonSkip.Interactable = true, targetPosition.LocalPosition, SlideTime, TweenMode.OneWay);
    }

    /// <summary>The video is for the level on screen now: by its end a roll may have won that.</summary>
    void AskForVideo()
    {
        if (Field is not { IsOver: false } skipped) return;
        priceSkipAds.Pay(Payer!, watched =>
        {
            if (!watched || !skipped.IsAlive() || skipped.IsOver) return;
            skipped.EndGame();
            Ball?.PlayEffectsCompete();
        }, 1);
    }
}
