namespace Vrex.HERO;

/// <summary>Turns a press on the screen or the space bar into a dash. Lies below all windows, which get presses first.</summary>
public class InputControllerHero : DescribedBehaviour, ISubscriber, IPointerDown
{
    const string APPLICATION_HOLDER_PREFS = "applicationStart";

    public bool inputBlocked;

    public override string Description { get => $"[InputController] {Object.Name}"; set { } }

    public void OnPointerDown(PointerEvent pointer) => CheckTouch();

    public void CheckTouch()
    {
        if (!inputBlocked && CameraController is not { ShowingContent: true }) PlayerData?.PerformMovement();
    }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.SetPage && parameters.Get<Page>(0) is (Page.Base or Page.GameMode) and var page) inputBlocked = page == Page.Base;
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    protected override void OnFrame()
    {
        if (InputState.WentDown(Key.Space) && UI?.CurrentPage == Page.GameMode) CheckTouch();
    }

    protected override void OnClosing() => DataFolder.Current.Preferences.Set(APPLICATION_HOLDER_PREFS, 0);
}
