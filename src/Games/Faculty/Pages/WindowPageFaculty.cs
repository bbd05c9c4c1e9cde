using ZuTools;

namespace Vrex.UI.FACULTY;

/// <summary>Shows in its text box the page whose id came with the request.</summary>
public class WindowPageFaculty : WindowFaculty
{
    public ZuTextBox textBox = null!;

    /// <summary>It is there only while there is a page to go back to.</summary>
    public Button backButton = null!;

    protected override void Init() => pressEffect.Wire(backButton, textBox.Back);

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        textBox.SetPage(parameters.Str() ?? "");
    }

    /// <summary>Pages are parsed in one language, and the next visit may be in another.</summary>
    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        textBox.Clear();
    }

    /// <summary>Escape goes a page back, and from the first one to the menu.</summary>
    protected override void OnFrame()
    {
        if (InputState.WentDown(Key.Escape) && CanCloseWithEscape && textBox.CanGoBack) textBox.Back();
        else base.OnFrame();
        backButton.Object.Active = textBox.CanGoBack;
    }
}
