namespace Vrex.UI.TRAFFIC;

/// <summary>The menu over the waiting vehicle: it names the level and its reward, and a press anywhere drives off.</summary>
public class WindowMainMenuTraffic : WindowTraffic
{
    public Label reward = null!, stage = null!;

    /// <summary>Shown until the end of adverts is bought.</summary>
    public SceneObject? buttonAds;
    public ReferenceGetter? purchaseAds;

    /// <summary>On the garage's button while the next vehicle can be paid.</summary>
    public SceneObject? garageBadge;
    public PointerSignals pressArea = null!;

    DataPurchase? Purchase => purchaseAds?.GetData<DataPurchase>();

    public void OnDown() => SendToUI(Message.ToBattle);

    protected override void Initialize()
    {
        base.Initialize();
        pressArea.Down.Add(_ => OnDown());
        Levels?.OnChangedCollection += OnUpdateLevels;
        Purchase?.OnChangedItem += CheckOnAds;
        OnUpdateLevels();
        CheckOnAds();
        UpdateBadge();
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        UpdateBadge();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (Pedal.KeyWentDown) OnDown();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Levels?.OnChangedCollection -= OnUpdateLevels;
        Purchase?.OnChangedItem -= CheckOnAds;
    }

    void OnUpdateLevels()
    {
        if (Level is not { } level) return;
        SayStage(stage);
        reward.Text = Text(level.reward.GetAmount(Payer!, 1));
        ApplyDisablers(Levels!.Current);
    }

    void CheckOnAds()
    {
        if (Purchase is { } purchase) buttonAds?.Active = purchase.Count <= 0;
    }

    void UpdateBadge() =>
        garageBadge?.Active = GetDatas<DataUnitsTraffic>(ReferenceType.Units) is { ReadyToBuy: true } units && units.Reference.Price.Check(Payer!, 1);
}
