namespace Vrex;

/// <summary>Keeps something hidden until its part of the game opens, and then tells the player, once.</summary>
public class FeatureChecker : UIBase
{
    public string dataId = "features.randomBonuses";

    /// <summary>Left as it was authored, which is visible, as soon as the player has been told.</summary>
    public SceneObject? gameObjectActivate;

    /// <summary>How the player is told: by a window on the way back to the base page, or by small news.</summary>
    public bool showWindow = true, showNotification;

    protected DataFeature? dataFeature;

    protected override void Init()
    {
        base.Init();
        dataFeature = GetData<DataFeature>(ReferenceType.Features, dataId);
        if (dataFeature is not { Show: false }) return;
        dataFeature.Subscribe();
        dataFeature.OnChangedItem += OnChanged;
        OnChanged();
    }

    protected override void OnDestroyed()
    {
        if (dataFeature != null) dataFeature.OnChangedItem -= OnChanged;
    }

    protected virtual void OnChanged()
    {
        if (dataFeature is not { } feature || Payer is not { } player) return;
        var isOpen = feature.Opened(player);
        if (gameObjectActivate != null) gameObjectActivate.Active = isOpen;
        if (isOpen && !feature.Show && (showWindow || showNotification)) Announce(feature);
    }

    void Announce(DataFeature feature)
    {
        if (feature.Reference is not Reference record) return;
        feature.OnChangedItem -= OnChanged;
        if (showWindow) EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, immediate: false, Page.CongratulationFeature, feature, record.Icon, record.Name);
        if (!showNotification) return;
        GameInformer?.Create("base", 1, record.Icon, record.Name);
        feature.SetShow();
    }
}
