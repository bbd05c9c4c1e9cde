namespace Vrex.CROWD;

/// <summary>Main menu. Decides which buttons are visible and which carry a marker; the buttons open their pages themselves.</summary>
public class WindowMainMenu : WindowCrowd
{
    const int BattlesBeforeEvents = 4;

    public SceneObject skinsButtonPlace = null!, effectsButtonPlace = null!;
    public SceneObject? getFreeADSButtonPlacer, offerButtonPlacer, peoplesBonusPlacer, instagramButton;

    /// <summary>Parent of the button for a special day.</summary>
    public Transform? eventButtonPlacer;

    public Button? editUserNicknameButton;
    public Label? offerTimeLeft;

    /// <summary>Name of the player's rank. Written by <see cref="Vrex.UI.CROWD.NamePlate"/>, not by this window.</summary>
    public Label? rankText;
    public RateUsHelperTarnwick rateUsHelper = new();
    public ReferenceGetter? battlesLong, sessionsLong, featureRemoveADS, featureInstagramm;

    /// <summary>Marker on the button for skins. Visible if the player can afford one.</summary>
    public SceneObject? availableSkinsMarker;

    /// <summary>Icon path of the notice that appears together with <see cref="availableSkinsMarker"/>.</summary>
    public string availableSkinsMarkerIcon = "";

    /// <summary>Text key of the notice that appears together with <see cref="availableSkinsMarker"/>.</summary>
    public string availableSkinsMarkerMessage = "";

    /// <summary>Marker on the button for skins. Visible until the player has clicked each newly unlocked one.</summary>
    public SceneObject? newAvailableSkinsMarker;

    /// <summary>Icon path of the notice that appears together with <see cref="newAvailableSkinsMarker"/>.</summary>
    public string newAvailableSkinsMarkerIcon = "";

    /// <summary>Text key of the notice that appears together with <see cref="newAvailableSkinsMarker"/>.</summary>
    public string newAvailableSkinsMarkerMessage = "";

    /// <summary>Marker on the button for effects. Visible if the player can afford one.</summary>
    public SceneObject? availableEffectsMarker;

    /// <summary>Icon path of the notice that appears together with <see cref="availableEffectsMarker"/>.</summary>
    public string availableEffectsMarkerIcon = "";

    /// <summary>Text key of the notice that appears together with <see cref="availableEffectsMarker"/>.</summary>
    public string availableEffectsMarkerMessage = "";

    /// <summary>Marker on the button for effects. Visible until the player has clicked each newly unlocked one.</summary>
    public SceneObject? newAvailableEffectsMarker;

    /// <summary>Icon path of the notice that appears together with <see cref="newAvailableEffectsMarker"/>.</summary>
    public string newAvailableEffectsMarkerIcon = "";

    /// <summary>Text key of the notice that appears together with <see cref="newAvailableEffectsMarker"/>.</summary>
    public string newAvailableEffectsMarkerMessage = "";

    /// <summary>Ids of the saved number of extra followers, and of the saved switch that is on once the player has visited the Instagram page.</summary>
    public string dataPeoplesBonusId = "longs.peoples.bonus", instagramOpenId = "bools.instagramOpen";
    public string dataPurchaseRemoveAdsId = ProfileCrowd.RemoveAdsId, dataPurchaseVIPId = ProfileCrowd.OfferId;

    /// <summary>Text keys of notices already shown. A notice is shown again only after its marker was hidden.</summary>
    static readonly HashSet<string> announced = [];

    DataLong? peoplesBonus;
    DataPurchase? offer;
    ItemEventCrowd? eventButton;

    static WindowMainMenu() => Game.Resetting += announced.Clear;

    public DataUnitsCrowd? UnitsData => field ??= MonoBehaviourGangs.DataUnits;
    public DataEffectsCrowd? EffectsData => field ??= MonoBehaviourGangs.DataEffects;
    public DataGameEvents? Events => field ??= GetDatas<DataGameEvents>(ReferenceType.GameEvents);

    long Battles => battlesLong?.GetData<DataLong>()?.Value ?? 0;

    public void UpdateEvents()
    {
        // The special day may have ended while the menu was hidden.
        eventButton.AliveOrNull()?.UpdateTimer();
        if (!IsShown || Events is not { CurrentIsActual: true, Current: { } day }) return;
        if (!day.IsInformed && Battles >= BattlesBeforeEvents) QueueEventPage(day);
        if (eventButton.AliveOrNull() is { Object.IsBeingDestroyed: false } button) button.Init(day);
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
        if (IsOpen(featureRemoveADS)) getFreeADSButtonPlacer?.Active = GetDatas<DataPurchases>(ReferenceType.Purchases) is not { HasRemovedAds: true };
        rateUsHelper.Init(Payer!);
        if (IsOpen(featureInstagramm) && GetData<DataBool>(ReferenceType.Bools, instagramOpenId) is { } visited) instagramButton?.Active = !visited.Value;
        CheckAvailablePurchases();
    }

    public void CheckAvailablePurchases()
    {
        var (effects, skins) = (Unbought(EffectsData, effectsButtonPlace), Unbought(UnitsData, skinsButtonPlace));
        ShowMarker(availableEffectsMarker, effects.Any(IsAffordable), availableEffectsMarkerIcon, availableEffectsMarkerMessage);
        ShowMarker(newAvailableEffectsMarker, effects.Any(IsNew), newAvailableEffectsMarkerIcon, newAvailableEffectsMarkerMessage);
        ShowMarker(availableSkinsMarker, skins.Any(IsAffordable), availableSkinsMarkerIcon, availableSkinsMarkerMessage);
        ShowMarker(newAvailableSkinsMarker, skins.Any(IsNew), newAvailableSkinsMarkerIcon, newAvailableSkinsMarkerMessage);
        // The button opens the shop with the effect that its markers are about.
        var marked = effects.FirstOrDefault(IsNew) ?? effects.FirstOrDefault(IsAffordable);
        effectsButtonPlace.Get<UIButtonSetPage>()?.page = marked == null ? Page.Equipment : UnlockNotifier.ShopWith(marked);

        static bool IsAffordable(DataObjectCrowd item) => item.Reference is { CanBuy: true } record && record.Price.Check(Payer!, 1);
        static bool IsNew(DataObjectCrowd item) => item.FirstTimeAvailable && item.Available(Payer!);
    }

    /// <summary>Does nothing, since the display of coins updates itself.</summary>
    public static void UpdateMoney() { }

    public void OnEditUserNameClick() => Event(Message.SetPage, Page.EditUserName, Page.Base);

    protected override void Init()
    {
        peoplesBonus = GetData<DataLong>(ReferenceType.Longs, dataPeoplesBonusId);
        offer = GetData<DataPurchase>(ReferenceType.Purchases, dataPurchaseVIPId);
        OnPress(editUserNicknameButton, OnEditUserNameClick);
        peoplesBonus?.OnChangedItem += UpdateData;
        offer?.OnChangedItem += UpdateData;
        GetData<DataPurchase>(ReferenceType.Purchases, dataPurchaseRemoveAdsId)?.OnChangedItem += UpdateData;
        UnitsData?.OnChangedCollection += CheckAvailablePurchases;
        EffectsData?.OnChangedCollection += CheckAvailablePurchases;
        Events?.OnChangedCollection += UpdateEvents;
    }

    /// <summary>Refreshes the menu if its page was opened before this window existed.</summary>
    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // Saves from before matches were counted have only the number of sessions.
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
        GameInformer?.ClearQueue();
    }

    void Refresh()
    {
        UpdateEvents();
        UpdateData();
        this.EverySecond(UpdateTimer);
    }

    /// <summary>Queues the page of the special day. An older request may still wait in the queue, and is removed first.</summary>
    static void QueueEventPage(DataGameEvent day)
    {
        EventsQueue?.RemoveFromQueue(Page.Event);
        EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, immediate: true, Page.Event, Page.Base, day);
    }

    static bool IsOpen(ReferenceGetter? feature) => feature?.GetData<DataFeature>() is { Available: true };

    static DataObjectCrowd[] Unbought(DataObjectsCrowd? objects, SceneObject button) =>
        button.Active && objects != null ? [.. objects.Items.OfType<DataObjectCrowd>().Where(item => !item.Bought)] : [];

    void ShowMarker(SceneObject? marker, bool isVisible, string icon, string message)
    {
        marker?.Active = isVisible;
        if (!isVisible) announced.Remove(message);
        else if (IsShown && announced.Add(message)) GameInformer?.Create("base", 1, icon, message, (float)MonoBehaviourGangs.NoticeSeconds);
    }
}
