namespace Vrex.UI.FARM;

/// <summary>Fades its children in while a certain weather lasts, and out afterwards. Invisible children are inactive, so they cost nothing.</summary>
public class WeatherLayer : Component
{
    const float FadeTime = 0.8f;

    /// <summary>Id of the weather's bonus.</summary>
    public string timeBonusId = "";

    /// <summary>Whether the children are shown while the weather does not last.</summary>
    public bool isInverted;

    DataTimeBonus weather = null!;
    WidgetGroup widgetGroup = null!;

    bool IsWanted => weather.Left.current > 0 != isInverted;

    protected override void OnFirstFrame()
    {
        weather = ExtensionsBase.GetData<DataTimeBonus>(ReferenceType.TimeBonuses, timeBonusId)!;
        widgetGroup = Object.GetOrAdd<WidgetGroup>();
        widgetGroup.TakesPointer = false;
        Show(IsWanted ? 1 : 0);
    }

    protected override void OnFrame() => Show(Math.Clamp(widgetGroup.Opacity + (IsWanted ? 1 : -1) * Clock.Delta / FadeTime, 0, 1));

    void Show(float opacity)
    {
        widgetGroup.Opacity = opacity;
        for (var i = 0; i < Transform.Children.Count; i++) Transform.Children[i].Object.Active = opacity > 0;
    }
}
