namespace Vrex.UI.SPLAT;

/// <summary>The window over the maze during play. It shows instructions in the first level, and later offers to skip the level for a video.</summary>
public class WindowGameModeSplat : WindowSplat
{
    const float SlideTime = 0.5f;

    /// <summary>Time in seconds until the skip button appears.</summary>
    public float timeToSkip = 15;
    public Button buttonSkip = null!;

    /// <summary>Video that the player watches to skip a level.</summary>
    public ReferencePriceAds priceSkipAds = new();

    /// <summary>Positions of the skip button while it is hidden and while it is shown.</summary>
    public Transform startPosition = null!, targetPosition = null!;

    /// <summary>Contains everything that is hidden once the level is won.</summary>
    public SceneObject? controls;

    /// <summary>Instructions of the first level. The text stays for the whole level, the hand until the first move.</summary>
    public SceneObject? lesson, hand;

    static FieldSplat? Field => GameControllerSplat.Instance?.Field;
    static UnitSplat? Ball => GameControllerSplat.Instance?.Ball;
    static bool IsWon => Field is { IsOver: true };

    /// <summary>
    /// Leaves the level. Waits a moment if the ball is rolling, since that roll may win. A level that is won can't be
    /// left before its result is shown.
    /// </summary>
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
        if (Levels.CurrentLevel is not { Completed: true }) StartRoutine(OfferSkip());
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

    /// <summary>Offers a video to skip the current level. The level may have been won while the video played, so this is checked again at its end.</summary>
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
