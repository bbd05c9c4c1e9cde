namespace Vrex;

/// <summary>All about the player, on three tabs: how the harbour does, medals, and what there is to set.</summary>
public class WindowCareerMergeGame : Window
{
    /// <summary>Named among the parameters, they open the window on its medals or its settings.</summary>
    const int GloryTab = 1, SettingsTab = 2;

    const int MedalsInRow = 3;

    public Toggle statsToggle = null!, gloryToggle = null!, settingsToggle = null!;

    /// <summary>What each toggle shows.</summary>
    public SceneObject statsTab = null!, gloryTab = null!, settingsTab = null!;
    public int soundOnButtonClick = 12;

    /// <summary>How many medals the player has.</summary>
    public Label txtCollectedAmounts = null!;
    public Transform ctrFirstLevelAwards = null!, ctrSecondLevelAwards = null!, ctrThirdLevelAwards = null!, ctrMainAward = null!;
    public string dataQuestRewardsId = "quests.rating001";

    public Label txtAppVersion = null!;

    /// <summary>The player's id, by which support finds a player.</summary>
    public Label txtContactsUserName = null!;
    public Button userIdCopyButton = null!, buttonRateUs = null!, buttonRestore = null!;

    public TextInput inputFieldLogin = null!;
    public Button buttonEditLogin = null!;

    /// <summary>Is there until the player has paid for a game without ads.</summary>
    public SceneObject removeADSplace = null!;
    public Button removeADSButton = null!;
    public Label adsRemovePrice = null!;

    public string dataUserNameStringId = "strings.login";
    public string dataUserIdRefId = "strings.playerId";
    public string dataBoolRateUsId = "bools.rateUs";
    public string purchaseADSFreeId = "quorvel.brindlemoor.purchases.adsremove";

    public Image imgUserRank = null!;
    public Label txtUserLevel = null!, txtUserName = null!;

    /// <summary>The place on the leaderboard. Its block is there only for players who take part.</summary>
    public Label txtUserRankLevel = null!;
    public SceneObject rankInformer = null!;

    public Transform ctrParamGoldCountView = null!, ctrParamGoldEarningView = null!;

    /// <summary>Where the upgrades are listed.</summary>
    public Transform ctrEquipmentsIcons = null!;
    public string[] permanentBonusesIds = ["permanentBonuses.trackEarning", "permanentBonuses.unitsDiscount"];
    public string dataTopId = "tops.earnings";

    bool hasAwards;

    IUIItem? goldCountItemView, goldDeltaItemView;
    bool hasBonuses;

    DataQuest? RatingQuest => GetData<DataQuest>(ReferenceType.Quests, dataQuestRewardsId);

    DataString? UserName => GetData<DataString>(ReferenceType.Strings, dataUserNameStringId);
    DataString? UserId => GetData<DataString>(ReferenceType.Strings, dataUserIdRefId);
    static DataPurchases? Purchases => GetDatas<DataPurchases>(ReferenceType.Purchases);
    DataPurchase? AdsFree => GetData<DataPurchase>(ReferenceType.Purchases, purchaseADSFreeId);

    static DataResource? Gold => GetData<DataResource>(ReferenceType.Resources, "resources.gold");
    static DataSlots? Slots => GetDatas<DataSlots>(ReferenceType.Slots);

    public void UpdateTab()
    {
        statsTab.Active = statsToggle.Checked;
        gloryTab.Active = gloryToggle.Checked;
        settingsTab.Active = settingsToggle.Checked;
        if (gloryToggle.Checked) UpdateGloryTab();
        else if (settingsToggle.Checked) UpdateSettingsTab();
        else UpdateStatusTab();
    }

    protected override void Init()
    {
        foreach (var toggle in (Toggle[])[statsToggle, gloryToggle, settingsToggle])
            toggle.Changed.Add(on => { if (on) OnTabChosen(); });
        InitSettings();
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        Follow(true);
        (parameters.Int() switch { GloryTab => gloryToggle, SettingsTab => settingsToggle, _ => statsToggle }).Checked = true;
        UpdateTab();
    }

    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        Follow(false);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Follow(false);
    }

    void OnTabChosen()
    {
        if (!IsShown) return;
        Sounds?.Play(soundOnButtonClick);
        UpdateTab();
    }

    /// <summary>Keeps what can change by itself up to date, as long as the window is open.</summary>
    void Follow(bool follow)
    {
        Follow(Gold, UpdateGold, follow);
        Follow(RatingQuest, UpdateQuests, follow);
        Follow(Purchases, UpdateSettingsTab, follow);
        Follow(Slots, UpdateSlots, follow);
    }

    static void Follow(DataCollection? items, Action update, bool follow)
    {
        if (items == null) return;
        items.OnChangedCollection -= update;
        if (follow) items.OnChangedCollection += update;
    }

    static void Follow(Data? item, Action update, bool follow)
    {
        if (item == null) return;
        item.OnChangedItem -= update;
        if (follow) item.OnChangedItem += update;
    }

    public void UpdateGloryTab()
    {
        UpdateQuests();
        if (hasAwards || RatingQuest is not { Reference: { } record } quest) return;
        hasAwards = true;
        Transform[] rows = [ctrFirstLevelAwards, ctrSecondLevelAwards, ctrThirdLevelAwards];
        foreach (var (index, grade) in record.grades.items.OrderBy(grade => grade.level).Index())
            UIItemType.ItemAwardIcon.Create(rows.ElementAtOrDefault(index / MedalsInRow) ?? ctrMainAward, quest, grade);
    }

    public void UpdateQuests()
    {
        if (RatingQuest is not { Reference: { } record } quest) return;
        var all = record.grades.items.Count;
        txtCollectedAmounts.SetText(() => $"{"c_collected".Translate()} {quest.CurrentGrade?.level ?? all}/{all}");
    }

    void InitSettings()
    {
        pressEffect.Wire(userIdCopyButton, CopyId);
        pressEffect.Wire(buttonRestore, () => SendToUI(Message.RestoreTransactions));
        pressEffect.Wire(removeADSButton, () => AdsFree?.Buy());
        pressEffect.Wire(buttonEditLogin, EditLogin);
        inputFieldLogin.Ended.Add(SaveLogin);
    }

    void CopyId()
    {
        Device.Clipboard.Text = UserId?.Value ?? "";
        Event(Message.ShowWarning, "career_copied");
    }

    public void UpdateSettingsTab()
    {
        txtAppVersion.Text = DevelopmentInfo?.Version ?? "";
        txtContactsUserName.Text = UserId?.Value ?? "";
        buttonRateUs.Object.Active = GetData<DataBool>(ReferenceType.Bools, dataBoolRateUsId) is { Value: false };
        removeADSplace.Active = Purchases is { HasRemovedAds: false };
        adsRemovePrice.SetText(() => AdsFree?.FullPrice ?? "");
        if (!inputFieldLogin.IsFocused) ShowLogin();
    }

    /// <summary>The name can't be touched until the player asks to change it.</summary>
    void ShowLogin()
    {
        inputFieldLogin.Text = UserName?.Value ?? "";
        inputFieldLogin.CatchesPointer = false;
        buttonEditLogin.Object.Active = true;
    }

    void EditLogin()
    {
        inputFieldLogin.CatchesPointer = inputFieldLogin.IsFocused = true;
        buttonEditLogin.Object.Active = false;
    }

    /// <summary>Comes also when the window closes meanwhile.</summary>
    void SaveLogin(string text)
    {
        if (text.Trim() is var name && name != "" && name != UserName?.Value) UserName?.Set(name);
        ShowLogin();
    }

    public void UpdateStatusTab()
    {
        UpdateGold();
        UpdateSlots();
        UpdatePermanentBonuses();
        var place = (GetDatas<DataTops>(ReferenceType.Tops)?.Dictionary.GetValueOrDefault(dataTopId) as DataTop) is { Entered: true } top ? top.Place + 1 : 0;
        rankInformer.Active = place > 0;
        txtUserRankLevel.Text = place.ToFormatNumber();
        txtUserName.SetText(() => UserName?.Value ?? "");
        if (RankSystem?.Current is not { } rank) return;
        txtUserLevel.SetText(() => $"{"label_level".Translate()} {rank.Level}");
        imgUserRank.Picture = Resources.Load<Picture>(rank.Icon) ?? imgUserRank.Picture;
    }

    public void UpdateGold() => ShowParameter(ref goldCountItemView, ctrParamGoldCountView, "c_gold_count", Gold?.Value ?? 0);
    public void UpdateSlots() => ShowParameter(ref goldDeltaItemView, ctrParamGoldEarningView, "c_earnng_pc", Slots?.EarningInSecond ?? 0);

    /// <summary>Gold changes all the time, so its view stays and only shows the new value.</summary>
    static void ShowParameter(ref IUIItem? view, Transform place, string caption, double value)
    {
        object?[] parameters = [caption, value.ToFormatNumber(), (Gold?.Reference as ReferenceResource)?.Icon];
        if (view == null) view = UIItemType.ItemParamView.Create(place, parameters);
        else view.Initialize(parameters);
    }

    /// <summary>Each follows its upgrade by itself.</summary>
    public void UpdatePermanentBonuses()
    {
        if (hasBonuses) return;
        hasBonuses = true;
        foreach (var id in permanentBonusesIds)
            UIItemType.ItemEquipmentIcon.Create(ctrEquipmentsIcons, GetData<DataPermanentBonus>(ReferenceType.PermatentBonuses, id));
    }
}
