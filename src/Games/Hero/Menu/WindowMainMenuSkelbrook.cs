namespace Vrex.HERO;

/// <summary>Main menu between two stages. Lets a new star fly to the progress bar above the tower, and has the tower built once the bar has filled.</summary>
public class WindowMainMenuSkelbrook : Window
{
    const int GoldPlace = 3;
    const float FillTime = 0.3f, StarTime = 0.1f, PuffTime = 0.5f, StartDelay = 1, Pulse = 1.05f, PulseTime = 0.6f;

    /// <summary>Number of won stages at which the start button is highlighted. The player then sees the menu for the first time.</summary>
    const long HintStage = 1;

    /// <summary>Seconds in which the menu fades in and out.</summary>
    public float openTime = 1, hideTime = 1;
    public WidgetGroup alphaCanvas = null!;
    public Transform? resourceItemsPlacer;
    public Image? skinIcon, skinOutlineImage;

    /// <summary>Parents of the smoke effect around the hero's icon, which also set its size.</summary>
    public Transform? effectRootLandscape, effectRootPortrait;

    public Label? nextLevelNumber;

    /// <summary>Text key with a placeholder for the next stage's number. Null for the number alone.</summary>
    public string? nextLevelKey;

    /// <summary>Parent of the progress bar and its label. Kept above the tower.</summary>
    public Transform? nextGradeParent;

    public Slider? nextGradeAmount;
    public Label? nextGradeLabel;

    /// <summary>Point to which new stars fly.</summary>
    public Transform? starPosition;

    public ObjectToObjectMover? starMover;

    /// <summary>Id of the effect when a star is counted.</summary>
    public int newStarEffectId = 1;

    /// <summary>Id of the effect when another hero is shown.</summary>
    public int showSkinEffectId;

    /// <summary>Id of the effect behind the highlighted start button.</summary>
    public int nextStageButtonEffectId;
    public SoundEventsContainerMono? soundsContainer;
    public SoundGetter? soundShinobi;

    public ReferenceGetter towerData = new(ReferenceType.Towers, "towers.main");
    public ReferenceGetter goldResource = new(ReferenceType.Resources, "resources.gold");
    public ReferenceGetter starsResource = new(ReferenceType.Resources, "resources.stars");

    /// <summary>Saved day of the year on which the menu was last opened.</summary>
    public ReferenceGetter playDayLong = new(ReferenceType.Longs, "longs.playDay");

    /// <summary>Saved number of stars when the last one was shown.</summary>
    public ReferenceGetter lastProcessedStarsLong = new(ReferenceType.Longs, "longs.stars.shown");

    public Button? startNextStageButton, inventoryButton, settingsButton;

    /// <summary>Buttons that open their pages themselves. Locked together with the others.</summary>
    public Button[] pageButtons = [];

    /// <summary>Badge for a daily bonus that can be collected. Hidden once the player owns all heroes.</summary>
    public SceneObject? dailyBadge;

    /// <summary>Badge for enough gold to buy a new hero.</summary>
    public SceneObject? heroBadge;

    /// <summary>Saved number of the day on which the daily bonus was last collected.</summary>
    public ReferenceGetter dailyDaysLong = new(ReferenceType.Longs, "longs.daily.days");

    /// <summary>Parent of the start button. Pulses as a hint for new players.</summary>
    public Transform? nextStageButtonPlace;

    /// <summary>Dark background behind the start button during the hint.</summary>
    public SceneObject? bgDark;

    Routine? fade, showSkinPlay, progressPlay, startStagePlay;
    Transform? nextStageEffectTransform;
    DataTowerHero? tower;
    bool isLocked;

    double Stars => starsResource.GetData<DataResource>()?.Value ?? 0;
    float StarsShare => tower == null ? 0 : tower.Max ? 1 : (float)(Stars / tower.CurrentGrade.price.GetAmount(Payer!, 1));
    Transform? TowerPoint => field = field.AliveOrNull() ?? Scene.FindComponent<Tower>()?.MenuPoint;
    bool HasNewStar => Battle.EndBattleCount > 0 && Stars > 0 && Stars != lastProcessedStarsLong.GetData<DataLong>()?.Value;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        switch (message)
        {
            // A developer has selected another stage.
            case Message.Reload: UpdateNextLevelNumber(); break;
            case Message.NewDay: UpdateBadges(); break;
            // Only a star that is won from now on flies to the bar. After a lost run there is none.
            case Message.ToBattle: CountStarsAsShown(); break;
        }
    }

    public void UpdateData()
    {
        UpdateNextLevelNumber();
        UpdateNextGradeAmount();
        UpdateBadges();
    }

    public void UpdateNextLevelNumber() => nextLevelNumber?.SetText(() => (nextLevelKey ?? "{0}").Translate(Stages.CurrentStage + 1));

    /// <summary>Updates the progress to the tower's next storey. A new star flies there first.</summary>
    public void UpdateNextGradeAmount()
    {
        if (HasNewStar && starMover != null) StarMove(starMover);
        else
        {
            UpdateStarsProgress();
            NextStageChecker();
        }
    }

    public void UpdateStarsProgress()
    {
        nextGradeLabel?.SetText(() => tower is { Max: true } ? Stars.ToDecimal() : $"{Stars.ToDecimal()}/{tower?.CurrentGrade.price.GetAmountString(Payer!)}");
        progressPlay?.Stop();
        if (Object.Active && nextGradeAmount != null) progressPlay = StartRoutine(ProgressUp(nextGradeAmount));
        else SettleProgress();
    }

    public void SendLastPage() => SendToUI(Message.LastPage, UI?.CurrentPage);

    /// <summary>Locks all buttons, or unlocks them if the parameter is false.</summary>
    public void DisableButtonsStates(bool state)
    {
        isLocked = state;
        foreach (var button in (Button?[])[startNextStageButton, inventoryButton, settingsButton, .. pageButtons]) button?.Enabled = !state;
    }

    public void OnSettingsButtonClick()
    {
        if (!isLocked) SendToUI(Message.RequestPage, Page.Settings, Page.Base);
    }

    public void OnInventoryButtonClick()
    {
        if (!isLocked) SendToUI(Message.RequestPage, Page.Inventory);
    }

    public void OnStartNextStage()
    {
        if (isLocked) return;
        DisableButtonsStates(true);
        EndHint();
        ChangeUnitIcon(false);
        startStagePlay = After(StartDelay, () => SendToUI(Message.ToBattle));
    }

    protected override void Init()
    {
        tower = towerData.GetData<DataTowerHero>();
        tower?.OnChangedItem += UpdateStarsProgress;
        starMover?.onEndMovement += PlayNewStarEffect;
        pressEffect.Wire(startNextStageButton, OnStartNextStage);
        pressEffect.Wire(inventoryButton, OnInventoryButtonClick);
        pressEffect.Wire(settingsButton, OnSettingsButtonClick);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        UIItemType.ItemResource.Create(resourceItemsPlacer, goldResource.Data, GoldPlace);
        UpdateStarsProgress();
        if (Object.Active) Welcome();
    }

    /// <summary>Reacts to Escape.</summary>
    protected override void OnFrame()
    {
        if (InputState.WentDown(Key.Escape) && !isLocked) SendToUI(Message.RequestPage, Page.ApplyExit);
    }

    /// <summary>Keeps the progress bar above the tower.</summary>
    protected override void OnBeforeDrawing()
    {
        if (TowerPoint is { } point) nextGradeParent?.Offset = point.Position.From3DToUI(MainCamera) * Transform.Size;
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        playDayLong.GetData<DataLong>()?.Set(Clock.Now.ToLocalTime().DayOfYear);
        Welcome();
    }

    /// <summary>Fades out the menu. Taps go to the next window meanwhile.</summary>
    protected override void ProcessClose(object?[] parameters)
    {
        DisableButtonsStates(true);
        alphaCanvas.TakesPointer = false;
        startStagePlay?.Stop();
        fade?.Stop();
        if (alphaCanvas.Opacity == 0) base.ProcessClose(parameters);
        else fade = StartRoutine(StopUI(parameters));
    }

    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        EndHint();
        starMover?.Enabled = false;
        UpdateStarsProgress();
    }

    /// <summary>Prepares the menu. Before the first stage it stays invisible, because that stage starts automatically.</summary>
    void Welcome()
    {
        alphaCanvas.TakesPointer = true;
        DisableButtonsStates(false);
        EndHint();
        fade?.Stop();
        if (Stages.CurrentStage > 0) fade = StartRoutine(StartUI());
        else UpdateData();
    }

    /// <summary>Fades in the menu. Waits for the end of an ad after the run, so that the player neither presses in vain nor misses the new star.</summary>
    IEnumerator<Wait> StartUI()
    {
        showSkinPlay?.Stop();
        ShowUnitIcon(false);
        alphaCanvas.Opacity = 0;
        // The ad is requested just after the menu.
        do yield return Wait.NextFrame; while (FullScreenCover.IsShown);
        UpdateData();
        for (var fading = alphaCanvas.Fade(0, 1, openTime); fading.MoveNext();) yield return fading.Current;
        if (!isLocked) ChangeUnitIcon(true);
    }

    IEnumerator<Wait> StopUI(object?[] parameters)
    {
        for (var fading = alphaCanvas.Fade(alphaCanvas.Opacity, 0, hideTime); fading.MoveNext();) yield return fading.Current;
        base.ProcessClose(parameters);
    }

    void ChangeUnitIcon(bool shown)
    {
        ShowUnitIcon(false);
        var puff = skinIcon == null ? null : PlayEffect(showSkinEffectId, skinIcon.Transform);
        var root = Display.IsWide ? effectRootLandscape : effectRootPortrait;
        if (puff != null && root != null)
        {
            puff.SetParent(root);
            puff.LocalScale = root.LocalScale;
        }
        soundShinobi?.Play(Transform, Transform.Position);
        showSkinPlay?.Stop();
        showSkinPlay = After(PuffTime, () => ShowUnitIcon(shown));
    }

    void ShowUnitIcon(bool shown)
    {
        var hero = Heroes.Current?.Reference;
        skinIcon?.Picture = hero?.LoadPicture();
        skinOutlineImage?.Picture = hero?.LoadPicture("outline");
        skinIcon?.Enabled = shown;
        skinOutlineImage?.Enabled = shown;
    }

    IEnumerator<Wait> ProgressUp(Slider bar)
    {
        var (from, to) = (bar.Value, StarsShare);
        for (var passed = 0f; passed < FillTime; passed += Clock.Delta)
        {
            bar.Value = float.Lerp(from, to, passed / FillTime);
            yield return Wait.NextFrame;
        }
        SettleProgress();
    }

    /// <summary>
    /// Sets the bar to its final value and has the tower built. If there are enough stars for a storey, the tower's change updates the
    /// bar again.
    /// </summary>
    void SettleProgress()
    {
        nextGradeAmount?.Value = StarsShare;
        SendToUI(Message.TowerBuild);
    }

    void StarMove(ObjectToObjectMover mover)
    {
        mover.Enabled = true;
        soundsContainer.PlayAtHero("StarAppearance");
    }

    void PlayNewStarEffect(bool hasArrived)
    {
        starMover!.Enabled = false;
        if (Object.Active) StartRoutine(ShowEffectNewStar());
    }

    IEnumerator<Wait> ShowEffectNewStar()
    {
        if (starPosition != null)
        {
            soundsContainer.PlayAtHero("StarAdded");
            PlayEffect(newStarEffectId, starPosition);
            yield return Wait.Seconds(StarTime);
            UpdateStarsProgress();
            CountStarsAsShown();
        }
        NextStageChecker();
    }

    void CountStarsAsShown() => lastProcessedStarsLong.GetData<DataLong>()?.Set((long)Stars);

    void UpdateBadges()
    {
        dailyBadge?.Active = !Heroes.HasAll && dailyDaysLong.GetData<DataLong>() is { Value: var last } && CalendarDay.HasBegunSince(last);
        heroBadge?.Active = !Heroes.HasAll && Heroes.Reference.price.Check(Payer!, 1);
    }

    void NextStageChecker()
    {
        if (Stages.CurrentStage != HintStage || isLocked) return;
        nextStageButtonPlace.StopAllTweens();
        nextStageButtonPlace?.TweenScale(SetDarkBG, Vector3.One, new(Pulse), PulseTime, TweenMode.PingPong, cycles: -1);
    }

    void SetDarkBG()
    {
        bgDark?.Active = true;
        if (nextStageEffectTransform != null) return;
        nextStageEffectTransform = PlayEffect(nextStageButtonEffectId, nextStageButtonPlace!);
        nextStageEffectTransform?.SetParent(nextStageButtonPlace);
    }

    void EndHint()
    {
        nextStageButtonPlace.StopAllTweens();
        nextStageButtonPlace?.LocalScale = Vector3.One;
        bgDark?.Active = false;
        if (nextStageEffectTransform != null) Effects?.PutIntoPool(nextStageButtonEffectId, nextStageEffectTransform);
        nextStageEffectTransform = null;
    }

    static Transform? PlayEffect(int id, Transform place) => Effects?.Play(id, place.Position, Quaternion.Identity);
}
