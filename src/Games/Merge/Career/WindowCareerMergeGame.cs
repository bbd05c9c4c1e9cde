namespace Vrex;

/// <summary>The player's profile, on three tabs: state of the harbour, medals and settings.</summary>
public class WindowCareerMergeGame : Window
{
    /// <summary>Window parameters that open the medals or the settings tab.</summary>
    const int GloryTab = 1, SettingsTab = 2;

    const int MedalsInRow = 3;

    public Toggle statsToggle = null!, gloryToggle = null!, settingsToggle = null!;

    /// <summary>Content of the tab with the state of the harbour.</summary>
    public SceneObject statsTab = null!;

    /// <summary>Content of the medals tab.</summary>
    public SceneObject gloryTab = null!;

    /// <summary>Content of the settings tab.</summary>
    public SceneObject settingsTab = null!;

    /// <summary>Id of the sound played when another tab is opened.</summary>
    public int soundOnButtonClick = 12;

    /// <summary>Number of medals won.</summary>
    public Label txtCollectedAmounts = null!;

    /// <summary>Parent of the medals in the first row.</summary>
    public Transform ctrFirstLevelAwards = null!;

    /// <summary>Parent of the medals in the second row.</summary>
    public Transform ctrSecondLevelAwards = null!;

    /// <summary>Parent of the medals in the third row.</summary>
    public Transform ctrThirdLevelAwards = null!;

    /// <summary>Parent of the main medal.</summary>
    public Transform ctrMainAward = null!;

    /// <summary>Id of the quest whose grades are the medals.</summary>
    public string dataQuestRewardsId = "quests.rating001";

    public Label txtAppVersion = null!;

    /// <summary>The player's id, which support needs to find the player.</summary>
    public Label txtContactsUserName = null!;
    public Button userIdCopyButton = null!, buttonRateUs = null!, buttonRestore = null!;

    public TextInput inputFieldLogin = null!;
    public Button buttonEditLogin = null!;

    /// <summary>Offer to remove ads. Hidden once ads are removed.</summary>
    public SceneObject removeADSplace = null!;
    public Button removeADSButton = null!;
    public Label adsRemovePrice = null!;

    public string dataUserNameStringId = "strings.login";
    public string dataUserIdRefId = "strings.playerId";

    /// <summary>Id of the value that tells whether the player has already rated the game.</summary>
    public string dataBoolRateUsId = "bools.rateUs";
    public string purchaseADSFreeId = "quorvel.brindlemoor.purchases.adsremove";

    public Image imgUserRank = null!;
    public Label txtUserLevel = null!, txtUserName = null!;

    /// <summary>The player's place on the leaderboard. <see cref="rankInformer"/> around it is hidden if the player doesn't take part.</summary>
    public Label txtUserRankLevel = null!;
    public SceneObject rankInformer = null!;

    /// <summary>Parents of the displays for gold and for income per second.</summary>
    public Transform ctrParamGoldCountView = null!, ctrParamGoldEarningView = null!;

    /// <summary>Parent of the upgrades' icons.</summary>
    public Transform ctrEquipmentsIcons = null!;

    /// <summary>Ids of the upgrades to show.</summary>
    public string[] permanentBonusesIds = ["permanentBonuses.trackEarning", "permanentBonuses.unitsDiscount"];
    public string dataTopId = "tops.earnings";

    bool hasAwards;

    ItemParameterViewMergeGames? goldCountItemView, goldDeltaItemView;
    bool hasBonuses;

    DataQuest? RatingQuest => GetData<DataQuest>(ReferenceType.Quests, dataQuestRewardsId);

    DataString? UserName => GetData<DataString>(ReferenceType.Strings, dataUserNameStringId);
    DataString? UserId => GetData<DataString>(ReferenceType.Strings, dataUserIdRefId);
    static DataPurchases? Purchases => GetDatas<DataPurchases>(ReferenceType.Purchases);
    DataPurchase? AdsFree => GetData<DataPurchase>(ReferenceType.Purchases, purchaseADSFreeId);

    static DataResource? Gold => GetData<DataResource>(ReferenceType.Resources, "resources.gold");
    static DataSlots? Slots => GetDatas<DataSlots>(ReferenceType.Slots);

    /// <summary>Shows the tab whose toggle is on and updates its content.</summary>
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

    void OnTabChosen()
    {
        if (!IsShown) return;
        Sounds?.Play(soundOnButtonClick);
        UpdateTab();
    }

    /// <summary>Starts or stops updating the open window when its data change.</summary>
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

    /// <summary>Updates the medals tab. The medals are created on the first call.</summary>
    public void UpdateGloryTab()
    {
        UpdateQuests();
        if (hasAwards || RatingQuest is not { Reference: { } record } quest) return;
        hasAwards = true;
        Transform[] rows = [ctrFirstLevelAwards, ctrSecondLevelAwards, ctrThirdLevelAwards];
        foreach (var (index, grade) in record.grades.items.OrderBy(grade => grade.level).Index())
            UIItemType.ItemAwardIcon.Create(rows.ElementAtOrDefault(index / MedalsInRow) ?? ctrMainAward, quest, grade);
    }

    /// <summary>Updates the number of medals won.</summary>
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

    /// <summary>Shows the player's name. It can't be edited until the player clicks the edit button.</summary>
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

    /// <summary>Saves the edited name. Also called if the window closes during editing.</summary>
    void SaveLogin(string text)
    {
        if (text.Trim() is var name && name != "" && name != UserName?.Value) UserName?.Set(name);
        ShowLogin();
    }

    /// <summary>Updates the tab with the state of the harbour: gold, income, upgrades, name, rank and place on the leaderboard.</summary>
    public void UpdateStatusTab()
    {
        UpdateGold();
        UpdateSlots();
        UpdatePermanentBonuses();
        var place = (GetDatas<DataTops>(ReferenceType.Tops)?.Dictionary.GetValueOrDefault(dataTopId) as DataTop) is { Entered: true } top ? top.Place + 1 : 0;
        rankInformer.Active = place > 0;
        txtUserRankLevel.SetText(() => place.ToFormatNumber());
        txtUserName.SetText(() => UserName?.Value ?? "");
        if (RankSystem?.Current is not { } rank) return;
        txtUserLevel.SetText(() => $"{"label_level".Translate()} {rank.Level}");
        imgUserRank.Picture = Resources.Load<Picture>(rank.Icon) ?? imgUserRank.Picture;
    }

    public void UpdateGold() => ShowParameter(ref goldCountItemView, ctrParamGoldCountView, "c_gold_count", Gold?.Value ?? 0);

    /// <summary>Updates the income per second.</summary>
    public void UpdateSlots() => ShowParameter(ref goldDeltaItemView, ctrParamGoldEarningView, "c_earnng_pc", Slots?.EarningInSecond ?? 0);

    /// <summary>Shows a value. The view is kept and only updated, since gold changes all the time.</summary>
    static void ShowParameter(ref ItemParameterViewMergeGames? view, Transform place, string caption, double value)
    {
        view ??= UIItemType.ItemParamView.Create<ItemParameterViewMergeGames>(place, caption, "", (Gold?.Reference as ReferenceResource)?.Icon);
        view?.textValue?.SetText(() => value.ToFormatNumber());
    }

    /// <summary>Creates the icons of the upgrades once. Later they update themselves.</summary>
    public void UpdatePermanentBonuses()
    {
        if (hasBonuses) return;
        hasBonuses = true;
        foreach (var id in permanentBonusesIds)
            UIItemType.ItemEquipmentIcon.Create(ctrEquipmentsIcons, GetData<DataPermanentBonus>(ReferenceType.PermatentBonuses, id));
    }
}
