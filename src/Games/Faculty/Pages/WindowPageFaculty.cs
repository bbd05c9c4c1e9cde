using ZuTools;

namespace Vrex.UI.FACULTY;

/// <summary>Shows a page of the encyclopaedia. The request that opens the window contains the id of the page.</summary>
public class WindowPageFaculty : WindowFaculty
{
    public ZuTextBox textBox = null!;

    /// <summary>Button that returns to the previous page. Hidden if there is none.</summary>
    public Button backButton = null!;

    protected override void Init() => pressEffect.Wire(backButton, textBox.Back);

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        textBox.SetPage(parameters.Str() ?? "");
    }

    /// <summary>Forgets all pages, as they were parsed in the current language, which may change before the next visit.</summary>
    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        textBox.Clear();
    }

    /// <summary>Lets Escape return to the previous page, or close the window on the first one.</summary>
    protected override void OnFrame()
    {
        if (InputState.WentDown(Key.Escape) && CanCloseWithEscape && textBox.CanGoBack) textBox.Back();
        else base.OnFrame();
        backButton.Object.Active = textBox.CanGoBack;
    }
}
