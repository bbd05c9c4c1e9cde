namespace Vrex.UI;

/// <summary>The view through a scope, with the time left until the weapon fires automatically.</summary>
public class PanelCrosshair : BattlePanel
{
    public Label? timerText;

    /// <summary>Bar of the time left until the shot, and slider of the zoom.</summary>
    public Slider? timerImage, zoomValue;

    /// <summary>Whether the player has not zoomed yet. The first zoom sets the zoom slider.</summary>
    public bool firstZoom = true;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.AutoShotTimer && parameters.Get<Clamper>(0) is { } countdown) ShowCountdown(countdown);
        if (message == Message.Zoom) ShowScope(parameters.Get<bool>(0));
    }

    protected override void Init()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        ExtensionsBase.AddSubscriber(StaticType.Input, this);
    }

    protected override void OnFirstFrame() => ShowScope(false);

    void ShowCountdown(Clamper countdown)
    {
        var isRunning = countdown.current > 0 && countdown.current != countdown.max;
        timerImage?.Object.Active = isRunning;
        if (!isRunning) return;
        timerText?.Text = countdown.current.Round(2).ToDecimal("0.00");
        timerImage?.Value = countdown.Percent;
    }

    void ShowScope(bool zoomed)
    {
        Object.Active = zoomed;
        timerImage?.Object.Active = false;
        if (!zoomed || !firstZoom || zoomValue == null || MainCamera?.Effecter is not { } scope) return;
        zoomValue.Value = scope.ZoomFOV.Percent;
        firstZoom = false;
    }
}
