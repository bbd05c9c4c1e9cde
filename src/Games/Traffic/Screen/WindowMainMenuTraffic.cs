namespace Vrex.UI.TRAFFIC;

/// <summary>The menu over the waiting vehicle. It shows the level and its reward. A press anywhere starts the drive.</summary>
public class WindowMainMenuTraffic : WindowTraffic
{
    public Label reward = null!, stage = null!;

    /// <summary>Button to remove advertisements. Hidden once that was bought.</summary>
    public SceneObject? buttonAds;
    public ReferenceGetter? purchaseAds;

    /// <summary>Mark on the garage's button, shown if the player can afford another vehicle.</summary>
    public SceneObject? garageBadge;
    public PointerSignals pressArea = null!;

    DataPurchase? Purchase => purchaseAds?.GetData<DataPurchase>();

    /// <summary>Starts the drive.</summary>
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

    void OnUpdateLevels()
    {
        if (Level is not { } level) return;
        ShowStage(stage);
        reward.SetText(() => level.reward.GetAmountString(Payer!));
        ApplyDisablers(Levels!.Current);
    }

    void CheckOnAds()
    {
        if (Purchase is { } purchase) buttonAds?.Active = purchase.Count <= 0;
    }

    void UpdateBadge() =>
        garageBadge?.Active = GetDatas<DataUnitsTraffic>(ReferenceType.Units) is { ReadyToBuy: true } units && units.Reference.Price.Check(Payer!, 1);
}
