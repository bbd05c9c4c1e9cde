namespace Vrex.CROWD;

/// <summary>The hangar's screen. Its buttons lead to their pages by themselves; it says which of them are there, and what is new behind them.</summary>
public class WindowMainMenu : WindowCrowd
{
    const int BattlesBeforeEvents = 4;

    public SceneObject skinsButtonPlace = null!, effectsButtonPlace = null!;
    public SceneObject? getFreeADSButtonPlacer, offerButtonPlacer, peoplesBonusPlacer, instagramButton;
    public Transform? eventButtonPlacer;
    public Button? editUserNicknameButton;
    public Label? offerTimeLeft;
    public RateUsHelperTarnwick rateUsHelper = new();
    public ReferenceGetter? battlesLong, sessionsLong, featureRemoveADS, featureInstagramm;

    /// <summary>For what the player can afford, and for what was unlocked and has not been looked at.</summary>
    public Marker availableSkinsMarker = new(), newAvailableSkinsMarker = new(), availableEffectsMarker = new(), newAvailableEffectsMarker = new();

    public string dataPeoplesBonusId = "longs.peoples.bonus", instagramOpenId = "bools.instagramOpen";
    public string dataPurchaseRemoveAdsId = ProfileCrowd.RemoveAdsId, dataPurchaseVIPId = ProfileCrowd.OfferId;

    /// <summary>The markers that have been told of in this showing.</summary>
    readonly HashSet<Marker> announced = [];
    DataLong? peoplesBonus;
    DataPurchase? removeAds, offer;
    DataUnitsCrowd? skins;
    DataEffectsCrowd? effects;
    DataGameEvents? events;
    ItemEventCrowd? eventButton;

    long Battles => battlesLong?.GetData<DataLong>()?.Value ?? 0;

    public void UpdateEvents()
    {
        // Its day may have ended while the hangar was hidden.
        eventButton.OrNone()?.UpdateTimer();
        if (!IsShown || events is not { CurrentIsActual: true, Current: { } day }) return;
        if (!day.IsInformed && Battles >= BattlesBeforeEvents) QueueEventPage(day);
        if (eventButton.OrNone() is { Object.IsGoing: false } button) button.Init(day);
        else eventButton = UIItemType.ItemEvent.Create<ItemEventCrowd>(eventButtonPlacer, day);
    }

    public void UpdateTimer()
    {
        var left = (offer?.Reference as ReferencePurchase)?.saleRequirement.Left ?? 0;
        if (left > 0) offerTimeLeft?.Text = left.ToTime();
        offerButtonPlacer?.Active = left > 0 && offer!.Count <= 0;
    }

    public void UpdateData()
    {
        if (peoplesBonus is { Value: not 0 }) peoplesBonusPlacer?.Active = false;
        if (IsOpen(featureRemoveADS)) getFreeADSButtonPlacer?.Active = removeAds is not { Count: > 0 } && offer is not { Count: > 0 };
        rateUsHelper.Init(Payer!);
        if (IsOpen(featureInstagramm) && GetData<DataBool>(ReferenceType.Bools, instagramOpenId) is { } visited) instagramButton?.Active = !visited.Value;
        CheckAvailablePurchases();
    }

    public void CheckAvailablePurchases()
    {
        Light(availableEffectsMarker, newAvailableEffectsMarker, effectsButtonPlace.Active ? effects : null);
        Light(availableSkinsMarker, newAvailableSkinsMarker, skinsButtonPlace.Active ? skins : null);
    }

    public void OnEditUserNameClick() => Event(Message.SetPage, Page.EditUserName, Page.Base);

    protected override void Init()
    {
        peoplesBonus = GetData<DataLong>(ReferenceType.Longs, dataPeoplesBonusId);
        removeAds = GetData<DataPurchase>(ReferenceType.Purchases, dataPurchaseRemoveAdsId);
        offer = GetData<DataPurchase>(ReferenceType.Purchases, dataPurchaseVIPId);
        (skins, effects, events) = (MonoBehaviourGangs.DataUnits, MonoBehaviourGangs.DataEffects, GetDatas<DataGameEvents>(ReferenceType.GameEvents));
        OnPress(editUserNicknameButton, OnEditUserNameClick);
        foreach (var data in Followed) data?.OnChangedItem += UpdateData;
        skins?.OnChangedCollection += CheckAvailablePurchases;
        effects?.OnChangedCollection += CheckAvailablePurchases;
        events?.OnChangedCollection += UpdateEvents;
    }

    /// <summary>It comes when its page is on already.</summary>
    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        MatchDebt.Settle(Payer!);
        // Saves from before the matches were counted.
        if (Battles <= 0 && sessionsLong?.GetData<DataLong>() is { Value: > 1 } sessions) battlesLong?.GetData<DataLong>()?.Set(sessions.Value);
        if (IsShown) Refresh();
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        Refresh();
    }

    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        Log.Info($"{Object.Name} after hide", this);
        announced.Clear();
        GameInformer?.ClearQueue();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        foreach (var data in Followed) data?.OnChangedItem -= UpdateData;
        skins?.OnChangedCollection -= CheckAvailablePurchases;
        effects?.OnChangedCollection -= CheckAvailablePurchases;
        events?.OnChangedCollection -= UpdateEvents;
    }

    Data?[] Followed => [peoplesBonus, removeAds, offer];

    void Refresh()
    {
        UpdateEvents();
        UpdateData();
        this.EverySecond(UpdateTimer);
    }

    /// <summary>Its request may be waiting still, behind other popups or from before a match.</summary>
    static void QueueEventPage(DataGameEvent day)
    {
        EventsQueue?.RemoveFromQueue(Page.Event);
        EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, immediate: true, Page.Event, Page.Base, day);
    }

    static bool IsOpen(ReferenceGetter? feature) => feature?.GetData<DataFeature>() is { Available: true };

    void Light(Marker affordable, Marker fresh, DataObjectsCrowd? objects)
    {
        DataObjectCrowd[] unbought = [.. objects?.Items.OfType<DataObjectCrowd>().Where(item => !item.Bought) ?? []];
        Light(affordable, unbought.Any(item => item.Reference is { CanBuy: true } record && record.Price.Check(Payer!, 1)));
        Light(fresh, unbought.Any(item => item.FirstTimeAvailable && item.Available(Payer!)));
    }

    void Light(Marker marker, bool isLit)
    {
        marker.badge?.Active = isLit;
        if (isLit && IsShown && announced.Add(marker)) GameInformer?.Create("base", 1, marker.icon, marker.message, (float)MonoBehaviourGangs.NoticeSeconds);
    }

    /// <summary>A badge on a button, and the small news that go with it.</summary>
    public class Marker
    {
        public SceneObject? badge;

        /// <summary>The path of a picture, and the key of a text.</summary>
        public string icon = "", message = "";
    }
}
