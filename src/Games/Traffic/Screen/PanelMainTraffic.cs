namespace Vrex.UI.TRAFFIC;

/// <summary>What shows during a drive: the bar from this level to the next, the label of a near miss, and at first how to drive.</summary>
public class PanelMainTraffic : WindowTraffic
{
    /// <summary>Seconds for which the label stands, and again for which it fades; metres above the vehicle.</summary>
    const float LabelTime = 0.75f, LabelHeight = 5;

    public Slider sliderLevel = null!;
    public Label currentLevel = null!, nextLevel = null!, nearMissValue = null!, nearMissCaption = null!;

    /// <summary>It hangs at the lower left corner of a parent that fills the screen.</summary>
    public Transform nearMissParent = null!;
    public WidgetGroup nearMissCanvasGroup = null!;

    /// <summary>In so many first levels one of these says what the pedal would do now.</summary>
    public int lessonLevels = 2;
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

    /// <summary>Escape leaves a drive for the menu. The pages after one have windows of their own.</summary>
    protected override bool CanCloseWithEscape => base.CanCloseWithEscape && UI?.CurrentPage == Page.GameMode;

    protected override void Initialize()
    {
        Levels?.OnChangedCollection += OnChangeLevels;
        OnChangeLevels();
        // The first vehicle may have been placed before there was a panel to hear of it.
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
        Levels?.OnChangedCollection -= OnChangeLevels;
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
        // The way that was driven stays on show until its result is left.
        if (Levels is not { } levels || UI?.CurrentPage == Page.Result) return;
        sliderLevel.Value = 0;
        (currentLevel.Text, nextLevel.Text) = (Text(levels.Current + 1), Text(levels.Current + 2));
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
        nearMissValue.Text = "+" + Text(amount);
        nearMissParent.Object.Active = true;
        for (var left = 2 * LabelTime; left > 0 && target.IsAlive(); left -= Clock.Delta)
        {
            nearMissParent.Offset = (target.Position + Vector3.UnitY * LabelHeight).From3DToUI(MainCamera) * nearMissParent.Parent!.Size;
            nearMissCanvasGroup.Opacity = Math.Min(left / LabelTime, 1);
            yield return Wait.NextFrame;
        }
        nearMissCanvasGroup.Opacity = 0;
    }

    /// <summary>Switched off, it pops again when it comes back.</summary>
    void HideNearMiss()
    {
        nearMiss?.Stop();
        nearMissCanvasGroup.Opacity = 0;
        nearMissParent.Object.Active = false;
    }
}
