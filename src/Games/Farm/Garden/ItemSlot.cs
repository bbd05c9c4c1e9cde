using static Vrex.Ease;
using static Vrex.ExtensionMethods;

namespace Vrex.UI.FARM;

/// <summary>
/// A plot on the screen. A tap collects its gold, buys seeds, asks for a plant or, at the season's end, sends one copy to the
/// cart; a finger drawn over the garden taps every plot on its way.
/// </summary>
public class ItemSlot : UIBase, IItemSlot, IDropSite, ISubscriber, IPointerDown, IPointerEnter, IPointerExit
{
    const int Digits = 3, SeedsInRow = 10;
    const float BetweenHarvestTaps = 0.24f;

    /// <summary>A bar that fills faster would only flicker. One that has begun shows at least a little.</summary>
    const float ShortestShownInterval = 0.3f, LeastProgress = 0.1f;

    /// <summary>Nobody reads a number that changes more often.</summary>
    const float BetweenIncomeTexts = 0.1f;

    /// <summary>When buying all it can, the count tells how many that is in the last of every four seconds.</summary>
    const float PreviewRound = 4, PreviewFrom = 3;

    /// <summary>The sun hurries all tweens. This gives one its usual pace back.</summary>
    const float PaceUnderSun = 0.33f;

    const string Grounds = "UI/Icons/Bg/image_", Pond = Grounds + "pound", Locked = Grounds + "slot_locked", Unlocked = Grounds + "slot_unlocked";

    static readonly string[] beds = [.. Enumerable.Range(0, 5).Select(level => $"{Grounds}bed_{level}")];
    static readonly Vector2 pondPlace = new(-4, 15), groundPlace = new(-4, -6);
    static readonly Color unaffordable = new(0.6f, 0.6f, 0.6f), faint = Color.White.Fade(0.3f);

    public Image ground = null!;
    public SlotAnimations animations = null!;

    /// <summary>The three panels: of income, of buying seeds, and of an empty plot.</summary>
    public SceneObject normalGO = null!, plantGO = null!, emptyGO = null!;

    public SceneObject incomeTag = null!;
    public Label incomeLabel = null!;
    public Image coin = null!, incomeProgressBar = null!, incomeProgressBarBgr = null!;

    public Label countLabel = null!, priceLabel = null!;
    public Image bar = null!, plantIcon = null!, plantGOBgr = null!, plantGOPriceBgr = null!, plantGOIcon = null!;
    public Picture? plantOn, plantOff;

    public Label startPriceLabel = null!;
    public Signpost signpost = null!;

    /// <summary>What flies from the plot.</summary>
    public Transform harvestParent = null!;
    public Image box = null!, expIcon = null!;

    public int soundCartHarvest = -1, soundMilestone = -1, soundAddPlants = -1, soundFirstPlant = -1;
    public int effectCollect = -1, effectMilestone = -1, effectAddPlants = -1, effectFirstPlant = -1;

    /// <summary>Seconds between the taps of a finger that rests: at first, at last, and which part of the rest each tap takes off.</summary>
    public float holdModeMax = 0.5f, holdModeMin = 0.1f, holdModeSpeed = 0.6f;
    public double intervalBetweenClicks = 0.1;

    readonly List<PlantPair> animatingPairs = [];
    DataSlotFarm dataSlot = null!;
    DataPlant? shownPlant;
    GardenMode mode = GardenMode.Income;
    PlantCountMode pcmMode;
    long pcmValue = 1;
    bool harvestMode, holdMode, milestoneSound;
    float holdInterval, holdLeft, pcmMaxTime, coinYPosition;
    double currentIntervalBetweenClicks, shownIncome, incomeShownAt;
    string groundPath = "", coinAnimationID = "";

    public DataPlant? DataPlant => dataSlot.DataPlant;
    public UIItemType ItemType => UIItemType.ItemPlant;
    public override string Description { get => ""; set { } }

    DataFarm Farm => field ??= DataFarm.Current;
    ReferencePlant Plant => dataSlot.RefPlant!;
    IPrice SeedPrice => dataSlot.Reference.price;
    bool Previews => pcmMaxTime > PreviewFrom;
    float Pace => Farm.IsBonusSunActive ? PaceUnderSun : 1;

    public void Initialize(params object?[] parameters)
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        dataSlot = parameters.Get<DataSlotFarm>(0)!;
        coinYPosition = coin.Transform.Offset.Y;
        dataSlot.OnStateChange += ToggleVisualState;
        dataSlot.OnPlantAdded += OnPlantAdded;
        dataSlot.OnSeedsAdded += OnSeedsAdded;
        dataSlot.OnIncomeIncreased += LaunchIconAnimation;
        dataSlot.OnLocalIntervalModChanged += Shake;
        dataSlot.OnLocalProfitsModChanged += Shake;
        dataSlot.OnClear += OnClear;
        Farm.Gold.OnChangedItem += UpdatePCMValue;
        Farm.BonusSun.OnChangedItem += UpdatePCMValue;
        ShowStartPrice();
        UpdatePCMValue();
        if (!dataSlot.IsFilled) return;
        PlantImages();
        OnSeedsAdded();
        FollowIncome();
        if (dataSlot.IncomeReady > 0) LaunchIconAnimation();
    }

    public void DestroySelf()
    {
        ExtensionsBase.RemoveSubscriber(StaticType.UI, this);
        Object.Destroy();
    }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message is not (Message.ToHarvest or Message.NextSeason)) return;
        harvestMode = message == Message.ToHarvest;
        ToggleVisualState();
    }

    public void ChangeMode(GardenMode mode)
    {
        (this.mode, holdMode) = (mode, false);
        dataSlot.ChangeMode(mode);
        UpdatePCMValue();
    }

    public void ChangePCMMode(PlantCountMode mode)
    {
        (pcmMode, pcmMaxTime) = (mode, 0);
        UpdatePCMValue();
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        OnClick();
        Hold();
    }

    /// <summary>A press that lands on the plot counts once, as a press.</summary>
    public void OnPointerEnter(PointerEvent pointer)
    {
        if (!dataSlot.IsFilled || !InputState.IsPressed || InputState.WentDown(Key.MouseLeft)) return;
        Hold();
        OnClick();
    }

    public void OnPointerExit(PointerEvent pointer) => holdMode = false;

    public void OnClick()
    {
        if (!holdMode && currentIntervalBetweenClicks < (harvestMode ? BetweenHarvestTaps : intervalBetweenClicks)) return;
        currentIntervalBetweenClicks = 0;
        Farm.AddSwipe();
        if (harvestMode) HarvestAnimation();
        else if (!dataSlot.IsFilled) AskForPlant();
        else if (mode == GardenMode.AddPlants) BuySeeds();
        else if (mode == GardenMode.Income) Collect();
    }

    public void SpawnExp() => Tell(Message.ExpCollected, expIcon, this);

    public void SpawnBox()
    {
        var thing = box.Transform;
        (thing.Offset, box.Color, box.Object.Active) = (Vector2.Zero, Color.White, true);
        Tween.MoveX(thing, Aside(50), 0.4f, Linear).AtPace(Pace);
        Tween.MoveY(thing, 100 + GetRandom(100), 0.2f, OutSine).AtPace(Pace);
        Tween.MoveY(thing, GetRandom(100, true), 0.2f, InSine).After(0.2f).AtPace(Pace);
        Tween.Fade(box, 0, 0.1f, OutSine).After(2.4f).AtPace(Pace);
    }

    /// <summary>Comes with every change of gold, for all plots: what follows from it makes no text that is not seen.</summary>
    public void UpdatePCMValue()
    {
        pcmValue = !dataSlot.IsFilled ? 1 : pcmMode switch
        {
            PlantCountMode.PCM_10 => SeedsInRow - dataSlot.SeedsCount % SeedsInRow,
            PlantCountMode.PCM_Max => MostSeeds(),
            _ => 1,
        };
        dataSlot.ToggleProperState(Payer!, pcmValue);
    }

    /// <summary>The harvest shows nothing but the plants.</summary>
    public void ToggleVisualState()
    {
        var state = harvestMode ? SlotState.None : dataSlot.State;
        normalGO.Active = state == SlotState.Normal;
        plantGO.Active = state is SlotState.PlantOn or SlotState.PlantOff;
        emptyGO.Active = state is SlotState.Enabled or SlotState.Disabled;
        if (plantGO.Active) ShowOffer();
        if (emptyGO.Active) signpost.Invite(state == SlotState.Enabled && mode == GardenMode.Income);
        ToggleGroundSprite();
    }

    public void ToggleGroundSprite()
    {
        var planting = mode == GardenMode.AddPlants;
        var path = DataPlant switch
        {
            null => dataSlot.State == SlotState.Enabled && !planting && !harvestMode ? Unlocked : Locked,
            { Reference.water: true } => Pond,
            var card => beds[Math.Clamp(card.Level, 0, beds.Length - 1)],
        };
        ground.Object.Active = !(planting && dataSlot.IsFilled);
        if (path == groundPath) return;
        (groundPath, ground.Picture, ground.Transform.Offset) = (path, Resources.Load<Picture>(path), path == Pond ? pondPlace : groundPlace);
    }

    public void PlantImages()
    {
        shownPlant = DataPlant!;
        shownPlant.OnLevelUp += ToggleGroundSprite;
        plantIcon.Picture = Resources.Load<Picture>(Plant.icon);
        animations.PlantImages(Plant);
        animations.PlantFences(Plant);
    }

    /// <summary>Writes all its numbers now, whether they show or not.</summary>
    public void UpdateUI()
    {
        if (dataSlot.IsFilled) ShowOffer();
        ShowIncome();
    }

    public void ClearPlantsImages()
    {
        animatingPairs.Clear();
        animations.Clear();
    }

    /// <summary>Whoever takes the coin for its flight hides it again.</summary>
    public void LaunchIconAnimation()
    {
        if (coin.Object.Active) return;
        var thing = coin.Transform;
        Tweener!.Kill(coinAnimationID);
        (thing.Offset, coin.Object.Active) = (thing.Offset with { Y = coinYPosition }, true);
        coinAnimationID = Tween.Loop(Tween.MoveY(thing, coinYPosition + 20, 0.2f, OutQuart), Tween.MoveY(thing, coinYPosition, 0.2f, OutBounce)).Id;
        Tweener.AppendInterval(coinAnimationID, 1);
    }

    public void CollectAnimation()
    {
        var kind = Plant.icon.Contains("animal") ? HarvestType.JumpRandom : Plant.harvestType;
        if (kind == HarvestType.JumpRandom && animations.Items.Except(animatingPairs).RandomElement() is { } pair) Hop(pair);
        if (kind == HarvestType.Clone && animations.Items.Count > 0) Toss(animations.Items[0].plant);
    }

    public void HarvestAnimation()
    {
        if (animations.Items.GetAtRandom(remove: true) is not { } pair) return;
        Sounds?.Play(soundCartHarvest);
        Tell(Message.HarvestAnimation, pair);
        Tell(Message.SlotHarvested, dataSlot.Reference.group, this, animations.Items.Count == 0);
    }

    protected override void OnFrame()
    {
        currentIntervalBetweenClicks += Clock.Delta;
        // Only the plot on which a press began would be told of its end.
        holdMode &= InputState.IsPressed;
        if (!dataSlot.IsFilled) return;
        if (pcmMode == PlantCountMode.PCM_Max) TurnPreview();
        FollowIncome();
        if (holdMode) RepeatTap();
    }

    void Hold() => (holdMode, holdInterval, holdLeft) = (mode == GardenMode.AddPlants, holdModeMax, holdModeMax);

    void RepeatTap()
    {
        if ((holdLeft -= Clock.Delta) > 0) return;
        OnClick();
        holdLeft += holdInterval = float.Lerp(holdInterval, holdModeMin, holdModeSpeed);
    }

    void AskForPlant()
    {
        if (dataSlot.State == SlotState.Enabled && mode == GardenMode.Income) Tell(Message.RequestPage, Page.PickPlant, dataSlot);
    }

    void BuySeeds()
    {
        milestoneSound = false;
        if (!SeedPrice.Check(Payer!, pcmValue) || !dataSlot.AddSeeds(pcmValue, Payer!, direct: false)) return;
        if (!milestoneSound) Celebrate(soundAddPlants, effectAddPlants);
    }

    void Collect()
    {
        if (dataSlot.IncomeReady <= 0 || dataSlot.CollectReadyIncome() <= 0) return;
        Celebrate(Plant.soundHarvest, effectCollect);
        CollectAnimation();
        Tell(Message.IncomeCollected, coin, this);
        ShowIncome();
    }

    /// <summary>Up to a milestone, one of the interval before one of the gold; short of that, all that the gold pays for.</summary>
    long MostSeeds()
    {
        var (plants, seeds) = (Farm.Plants.Reference, dataSlot.SeedsCount);
        var missing = plants.plantCountIntervalsMods.Concat(plants.plantCountProfitMods).FirstOrDefault(count => count > seeds) - seeds;
        return missing > 0 && SeedPrice.Check(Payer!, missing) ? missing : Math.Max(1, SeedPrice.GetMaximumCount(Payer!));
    }

    void OnPlantAdded()
    {
        Celebrate(soundFirstPlant, effectFirstPlant);
        PlantImages();
    }

    void OnSeedsAdded()
    {
        var (last, next) = dataSlot.GetClosestModCount();
        bar.Amount = next > last ? (float)(dataSlot.SeedsCount - last) / (next - last) : 1;
        UpdatePCMValue();
    }

    void Shake()
    {
        milestoneSound = true;
        Celebrate(soundMilestone, effectMilestone);
    }

    void OnClear()
    {
        shownPlant?.OnLevelUp -= ToggleGroundSprite;
        (shownPlant, coin.Object.Active) = (null, false);
        ClearPlantsImages();
        UpdateUI();
        UpdatePCMValue();
    }

    void ShowStartPrice()
    {
        var price = dataSlot.Reference.startPrice.GetAmount(Payer!, 1);
        startPriceLabel.Text = price > 0 ? price.ToFormatNumberFarm(Digits) : "label_free".Translate();
    }

    void ShowOffer()
    {
        var affordable = dataSlot.State == SlotState.PlantOn;
        countLabel.Text = Previews ? $"+{pcmValue}" : $"{dataSlot.SeedsCount}";
        priceLabel.Text = dataSlot.AddSeedsPrice(Payer!, pcmValue).ToFormatNumberFarm(Digits);
        countLabel.Color = priceLabel.Color = affordable ? Color.White : faint;
        plantGOBgr.Color = plantGOPriceBgr.Color = plantGOIcon.Color = affordable ? Color.White : unaffordable;
        plantGOBgr.Picture = affordable ? plantOn : plantOff;
    }

    void TurnPreview()
    {
        var previewed = Previews;
        pcmMaxTime = (pcmMaxTime + Clock.Delta) % PreviewRound;
        if (Previews != previewed && plantGO.Active) ShowOffer();
    }

    void FollowIncome()
    {
        dataSlot.UpdateIncome();
        var progress = dataSlot.IncomeInterval > ShortestShownInterval ? (float)dataSlot.IncomeProgressPercent : 0;
        incomeProgressBar.Amount = float.Lerp(LeastProgress, 1, progress);
        incomeProgressBarBgr.Object.Active = progress > 0;
        if (dataSlot.IncomeReady != shownIncome && (shownIncome == 0 || Clock.Time >= incomeShownAt + BetweenIncomeTexts)) ShowIncome();
    }

    void ShowIncome()
    {
        (shownIncome, incomeShownAt) = (dataSlot.IncomeReady, Clock.Time);
        incomeLabel.Text = shownIncome == 0 ? "" : shownIncome.ToFormatNumberFarm(Digits);
        incomeTag.Active = shownIncome > 0;
    }

    void Hop(PlantPair pair)
    {
        var (plant, shadow) = (pair.plant.Transform, pair.shadow.Transform);
        var (height, size, darkness) = (plant.Offset.Y, shadow.LocalScale, pair.shadow.Color.A);
        animatingPairs.Add(pair);
        Tween.MoveY(plant, height + 80 + GetRandom(50), 0.2f, OutSine).AtPace(Pace);
        Tween.MoveY(plant, height, 0.2f, InSine).After(0.2f).AtPace(Pace).Then(() => animatingPairs.Remove(pair));
        Tween.Fade(pair.shadow, 0.1f, 0.1f, OutSine).AtPace(Pace);
        Tween.Fade(pair.shadow, darkness, 0.1f, InSine).After(0.3f).AtPace(Pace);
        Tween.Scale(shadow, size * new Vector3(1.5f, 1.5f, 1), 0.2f, OutSine).AtPace(Pace);
        Tween.Scale(shadow, size, 0.2f, InSine).After(0.2f).AtPace(Pace);
    }

    void Toss(Image plant)
    {
        var copy = plant.CopyTo(harvestParent);
        var size = 0.8f * (float)Plant.seedsScale;
        (copy.Pivot, copy.Offset, copy.LocalScale, copy.SiblingIndex) = (new(0.5f), new(0, 100), new(size, size, 1), int.MaxValue);
        Tween.Turn(copy, GetNegative_50x50(60 + GetRandom(120)), 0.8f, Linear).AtPace(Pace);
        Tween.MoveX(copy, Aside(200), 0.8f, Linear).AtPace(Pace);
        Tween.MoveY(copy, 300 + GetRandom(100), 0.4f, OutSine).AtPace(Pace);
        Tween.Fade(copy.Object.Get<Image>()!, 0, 0.2f, OutSine).After(0.5f).AtPace(Pace);
        Tween.MoveY(copy, GetRandom(100, true), 0.4f, InSine).After(0.4f).AtPace(Pace).Then(() => copy.Object.Destroy());
    }

    /// <summary>Somewhere near or somewhat further off, to either side.</summary>
    static int Aside(int spread) => GetNegative_50x50(GetRandom(spread) + (_50x50() ? 100 : 0));

    void Celebrate(int sound, int effect)
    {
        Sounds?.Play(sound);
        // Effects lie above everything, and a delivery comes while the shop covers the garden.
        if (UI?.CurrentPage is Page.Base or Page.Plant or Page.Sun or Page.PickPlant) Effects?.Play(effect, Transform.Position, Quaternion.Identity);
    }

    static void Tell(Message message, params object?[] parameters) => UI?.Reaction(message, parameters);
}

/// <summary>The price on an empty plot. It steps forward when the plot can be had.</summary>
public class Signpost : Component
{
    public Image board = null!;
    public Label price = null!;
    public SceneObject plus = null!;

    /// <summary>How it looks until then.</summary>
    public Color dullBoard = Color.White;
    public float dullScale = 1;

    public Color invitingPrice = Color.White;

    public void Invite(bool invites)
    {
        (board.Color, price.Color, plus.Active) = invites ? (Color.White, invitingPrice, true) : (dullBoard, Color.White, false);
        Transform.LocalScale = invites ? Vector3.One : new(dullScale, dullScale, 1);
    }
}
