namespace Vrex.HERO;

/// <summary>Base class of windows with one layout for an upright screen and one for a wide screen. Each layout has a button "Close".</summary>
public abstract class WindowWithOrientation : Window
{
    protected abstract (SceneObject Upright, SceneObject Wide) Layouts { get; }

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.ChangeOrientation && IsShown) UpdateOrientation(parameters.Get<bool>(0));
    }

    public void UpdateOrientation(bool isLandscape) => (Layouts.Upright.Active, Layouts.Wide.Active) = (!isLandscape, isLandscape);

    protected override void Init()
    {
        foreach (var layout in (SceneObject[])[Layouts.Upright, Layouts.Wide]) pressEffect.Wire(layout.Find("Close")?.Get<Button>(), () => Close(-1));
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        UpdateOrientation(Display.IsWide);
    }
}
