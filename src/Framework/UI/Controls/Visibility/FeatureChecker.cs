namespace Vrex;

/// <summary>Hides an object until a feature of the game is unlocked, then announces the feature once.</summary>
public class FeatureChecker : UIBase
{
    /// <summary>Id of the feature.</summary>
    public string dataId = "features.randomBonuses";

    /// <summary>Object that is hidden until the feature is unlocked. Once the feature was announced, the object is left as it is.</summary>
    public SceneObject? gameObjectActivate;

    /// <summary>How the feature is announced: by a window that opens on the way back to the base page, by a small notification, or both.</summary>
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

    /// <summary>Shows or hides the object, and announces the feature if it is unlocked.</summary>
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
