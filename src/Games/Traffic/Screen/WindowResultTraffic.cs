namespace Vrex.UI.TRAFFIC;

/// <summary>Shown when a level was completed. Pays the reward for the level and its near misses, doubled if the player watches a video.</summary>
public class WindowResultTraffic : WindowEndTraffic
{
    const string Drive = "drive";

    /// <summary>While the player can afford another vehicle, the garage is offered after the first two results, and then after every third.</summary>
    const int FirstOffers = 2, OfferInterval = 3;

    public Label levelText = null!, rewardText = null!, bonusText = null!;

    /// <summary>The reward and the bonus together.</summary>
    public Label? sumText;
    public Button x2Button = null!, buttonToGarage = null!;

    /// <summary>Contains the bonus for near misses. Hidden if there were none.</summary>
    public SceneObject bonusParent = null!;
    public ReferencePriceAds priceX2Ads = new();
    public ReferenceGetter dataUnits = new(ReferenceType.Units, "");

    ReferenceLevel? won;
    long counter;

    public override void OnOkClick() => CompleteLevel(x2: false);

    /// <summary>Offers a video that doubles the reward. If it isn't watched to the end, the reward is paid once.</summary>
    public void OnX2Click() => Watch(priceX2Ads, CompleteLevel);

    public void OnUnlockClick()
    {
        if (!IsOpen) return;
        CompleteLevel(x2: false);
        SendToUI(Message.RequestPage, Page.Shop);
    }

    protected override void Init()
    {
        base.Init();
        Wire(x2Button, OnX2Click);
        Wire(buttonToGarage, OnUnlockClick);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        // If the window reopens after another page, the finished level is already shown.
        if (parameters.Get<LevelTraffic>(0) is not { } level || Level is not { } record) return;
        won = record;
        var reward = record.reward.GetAmount(Payer!, 1);
        var bonus = level.RewardNearMiss.GetAmount(Payer!, 1);
        ShowStage(levelText);
        rewardText.SetText(() => reward.ToFormatNumber());
        bonusText.SetText(() => bonus.ToFormatNumber());
        sumText?.SetText(() => (reward + bonus).ToFormatNumber());
        bonusParent.Active = bonus > 0;
        var offersGarage = OffersGarage(reward + bonus);
        (buttonToGarage.Object.Active, x2Button.Object.Active) = (offersGarage, !offersGarage && dataUnits.GetDatas<DataUnitsTraffic>()!.ReadyToBuy);
        ApplyDisablers(Levels!.Current);
        pendingRewardId = Drive;
        PendingRewards!.Set(Drive, record.reward, level.RewardNearMiss);
        Levels.EndLevel(skip: false, moves: 0);
    }

    bool OffersGarage(double earned)
    {
        var units = dataUnits.GetDatas<DataUnitsTraffic>()!;
        var money = GetData<DataResource>(ReferenceType.Resources, "resources.money")!.Value;
        counter = units.Reference.Price.GetAmount(Payer!, 1) <= money + earned ? counter + 1 : 0;
        return counter > 0 && (counter <= FirstOffers || (counter - FirstOffers) % OfferInterval == 0) && units.ReadyToBuy;
    }

    void CompleteLevel(bool x2)
    {
        if (!IsOpen) return;
        Analytics?.SendEvent("level_finish", new() { ["level"] = won?.Id, ["x2"] = x2, ["reward"] = won?.reward.amount, ["result"] = "complete" });
        PendingRewards!.Give(Drive, x2 ? 2 : 1);
        SendToUI(Message.RequestPage, Page.Base, x2);
        SendToUI(Message.ToHangar, x2, BattleResult.Victory);
    }
}
