namespace Vrex;

/// <summary>Lets a key press the button on the same object.</summary>
public class ButtonHotkey : Component
{
    /// <summary>Name of the input action that presses the button.</summary>
    public string control = "Go";

    protected override void OnFrame()
    {
        if (InputActions.WentDown(control)) Get<Button>()?.Press();
    }
}
