namespace Vrex;

/// <summary>Lets keys press the button beside it, unless an advert or the store covers that.</summary>
public class ButtonHotkey : Component
{
    /// <summary>Its name among the controls.</summary>
    public string control = "Go";

    protected override void OnFrame()
    {
        if (InputActions.WentDown(control) && !FullScreenCover.IsShown) Get<Button>()?.Press();
    }
}
