namespace Vrex;

/// <summary>Lets keys press the button beside it, unless an advert or the store covers that.</summary>
public class PressedByKey : Component
{
    /// <summary>Its name among the controls.</summary>
    public string control = "Go";

    /// <summary>Seconds after the button has appeared in which a key still belongs to what came before.</summary>
    public float deafFor;

    double shownAt;

    protected override void OnEnabled() => shownAt = Clock.Time;

    protected override void OnFrame()
    {
        if (Controls.WentDown(control) && !Cover.IsShown && Clock.Time - shownAt >= deafFor) Get<Button>()?.Clicked.Send();
    }
}
