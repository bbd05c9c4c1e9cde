namespace Vrex;

/// <summary>Lets keys press the button beside it, unless an advert or the store covers that.</summary>
public class PressedByKey : Component
{
    /// <summary>Its name among the controls.</summary>
    public string control = "Go";

    protected override void OnFrame()
    {
        if (Controls.WentDown(control) && !Cover.IsShown) Get<Button>()?.Press();
    }
}
