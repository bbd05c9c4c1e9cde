namespace Vrex.UI.TRAFFIC;

/// <summary>Shown during a drive: the progress to the next level, labels for near misses and, in the first levels, hints on how to drive.</summary>
public class PanelMainTraffic : WindowTraffic
{
    /// <summary>Time in seconds for which the label for a near miss is fully visible. It then takes as long to fade.</summary>
    const float LabelTime = 0.75f;

    /// <summary>Height in metres above the vehicle at which the label for a near miss is shown.</summary>
    const float LabelHeight = 5;


    public Slider sliderLevel = null!;
    public Label currentLevel = null!, nextLevel = null!, nearMissValue = null!, nearMissCaption = null!;

    /// <summary>Contains the label for near misses. It must be anchored to the lower left corner of a parent that fills the screen.</summary>
    public Transform nearMissParent = null!;
    public WidgetGroup nearMissCanvasGroup = null!;

    /// <summary>Number of levels, from the first, in which hints are shown.</summary>
    public int lessonLevels = 2;

    /// <summary>Hints to hold and to release the pedal. The one that applies is shown.</summary>
    public SceneObject? holdHint, releaseHint;

    VehicleTraffic? vehicleTraffic;
    Routine? nearMiss;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        switch (message)
        {
            case Message.Annoncement when IsShown && parameters.Get<Transform>(0) is { } target:
                HideNearMiss();
                nearMiss = StartRoutine(ShowNearMiss(target, parameters.Get<double>(0), parameters.Str() ?? ""));
                break;
            case Message.SetPage: OnPage(parameters.Get<Page>(0)); break;
            case Message.UnitInstantiated: Follow(parameters.Get<VehicleTraffic>(0)); break;
        }
    }

    /// <summary>Whether Escape returns to the menu. Only during a drive, since the pages after it have windows of their own.</summary>
    protected override bool CanCloseWithEscape => base.CanCloseWithEscape && UI?.CurrentPage == Page.GameMode;

    protected override void Initialize()
    {
        Levels?.OnChangedCollection += OnChangeLevels;
        OnChangeLevels();
        // The first vehicle may have been placed before this panel existed.
        Follow(GameControllerTraffic.Current?.Vehicle);
        OnPage(Page.Base);
        base.Initialize();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        var teaches = vehicleTraffic is { CanMove: true } && Levels?.Current < lessonLevels;
        holdHint?.Active = teaches && !Pedal.IsHeld;
        releaseHint?.Active = teaches && Pedal.IsHeld;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Follow(null);
    }

    void OnPage(Page page)
    {
        if (page == Page.Base) OnChangeLevels();
        if (page == Page.Result) sliderLevel.Value = 1;
        if (page is Page.Base or Page.Fail) HideNearMiss();
        if (page is Page.Base or Page.Result && Level is { } level) ApplyDisablers(level.Order);
    }

    void OnChangeLevels()
    {
        // The progress stays visible until the result page is closed.
        if (Levels is not { } levels || UI?.CurrentPage == Page.Result) return;
        sliderLevel.Value = 0;
        var finished = levels.Current;
        currentLevel.SetText(() => (finished + 1).ToFormatNumber());
        nextLevel.SetText(() => (finished + 2).ToFormatNumber());
    }

    void Follow(VehicleTraffic? vehicle)
    {
        vehicleTraffic?.OnMove -= OnMove;
        vehicleTraffic = vehicle;
        vehicleTraffic?.OnMove += OnMove;
        if (vehicle != null) OnMove(vehicle.DistancePercent);
    }

    void OnMove(float share) => sliderLevel.Value = share;

    IEnumerator<Wait> ShowNearMiss(Transform target, double amount, string caption)
    {
        nearMissCaption.Text = caption;
        nearMissValue.SetText(() => "+" + amount.ToFormatNumber());
        nearMissParent.Object.Active = true;
        for (var left = 2 * LabelTime; left > 0 && target.IsAlive(); left -= Clock.Delta)
        {
            nearMissParent.Offset = (target.Position + Vector3.UnitY * LabelHeight).From3DToUI(MainCamera) * nearMissParent.Parent!.Size;
            nearMissCanvasGroup.Opacity = Math.Min(left / LabelTime, 1);
            yield return Wait.NextFrame;
        }
        nearMissCanvasGroup.Opacity = 0;
    }

    /// <summary>Hides the label and switches it off, so that its opening animation plays the next time.</summary>
    void HideNearMiss()
    {
        nearMiss?.Stop();
        nearMissCanvasGroup.Opacity = 0;
        nearMissParent.Object.Active = false;
    }
}
