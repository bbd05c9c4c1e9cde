namespace Vrex.HERO;

/// <summary>A window that has one layout for an upright screen and one for a wide one.</summary>
public abstract class WindowTwoLayouts : Window
{
    public SceneObject vElements = null!, hElements = null!;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.ChangeOrientation && IsShown) UpdateOrientation(parameters.Get<bool>(0));
    }

    public void UpdateOrientation(bool isLandscape) => (vElements.Active, hElements.Active) = (!isLandscape, isLandscape);

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        UpdateOrientation(CameraSystemHero.IsLandscape);
    }
}
