namespace Vrex.UI.FARM;

/// <summary>
/// A plot on the screen. A tap collects its gold, buys seeds, asks for a plant or, at the season's end, sends one copy to the
/// cart; a finger drawn over the garden taps every plot on its way.
/// </summary>
public partial class ItemSlot : UIBase, IItemSlot, IDropSite, ISubscriber, IPointerDown, IPointerEnter, IPointerExit
{
    const int Digits = 3, SeedsInRow = 10;
    const float BetweenHarvestTaps = 0.24f;

    /// <summary>Seconds for which the plot ignores clicks after a window has closed: the second half of a double click is not meant for it.</summary>
    const double DoubleClickTime = 0.4;

    /// <summary>A bar that fills faster would only flicker. One that has begun shows at least a little.</summary>
    const float ShortestShownInterval = 0.3f, LeastProgress = 0.1f;

    /// <summary>Nobody reads a number that changes more often.</summary>
    const float BetweenIncomeTexts = 0.1f;

    /// <summary>When buying all it can, the count tells how many that is in the last of every four seconds.</summary>
    const float PreviewRound = 4, PreviewFrom = 3;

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

    bool IsUnderPointer => Transform.Area.Contains(Transform.FromWorld(new(InputState.Pointer, 0)).AsVector2());
    DataFarm Farm => field ??= DataFarm.Current;
    ReferencePlant Plant => dataSlot.RefPlant!;
    IPrice SeedPrice => dataSlot.Reference.price;
    bool Previews => pcmMaxTime > PreviewFrom;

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
        if (message == Message.SetPage && IsUnderPointer) currentIntervalBetweenClicks = intervalBetweenClicks - DoubleClickTime;
        if (message is not (Message.ToHarvest or Message.NextSeason)) return;
        var isLeft = parameters is [false];
        harvestMode = message == Message.ToHarvest && !isLeft;
        if (isLeft && dataSlot.IsFilled) Replant();
        ToggleVisualState();
    }

    public void ChangeMode(GardenMode mode)
    {
        this.mode = mode;
        holdMode = false;
        dataSlot.ChangeMode(mode);
        UpdatePCMValue();
    }

    public void ChangePCMMode(PlantCountMode mode)
    {
        pcmMode = mode;
        pcmMaxTime = 0;
        UpdatePCMValue();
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
        if (emptyGO.Active) signpost.SetAvailable(state == SlotState.Enabled && mode == GardenMode.Income);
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
        groundPath = path;
        ground.Picture = Resources.Load<Picture>(path);
        ground.Transform.Offset = path == Pond ? pondPlace : groundPlace;
    }

    public void PlantImages()
    {
        shownPlant = DataPlant!;
        shownPlant.OnLevelUp += ToggleGroundSprite;
        plantIcon.Picture = Resources.Load<Picture>(Plant.icon);
        animations.PlantImages(Plant);
        animations.PlantFences(Plant);
    }

    /// <summary>The harvest was left: whatever lies in the cart stands here again.</summary>
    void Replant()
    {
        shownPlant?.OnLevelUp -= ToggleGroundSprite;
        ClearPlantsImages();
        PlantImages();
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

    /// <summary>Up to a milestone, one of the interval before one of the gold; short of that, all that the gold pays for.</summary>
    long MostSeeds()
    {
        var plants = Farm.Plants.Reference;
        var seeds = dataSlot.SeedsCount;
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
        shownPlant = null;
        coin.Object.Active = false;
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
        shownIncome = dataSlot.IncomeReady;
        incomeShownAt = Clock.Time;
        // Whole gold, as the counter shows it: the tap brings at least that.
        incomeLabel.Text = shownIncome == 0 ? "" : Math.Floor(shownIncome).ToFormatNumberFarm(Digits);
        incomeTag.Active = shownIncome > 0;
    }

    void Celebrate(int sound, int effect)
    {
        Sounds?.Play(sound);
        // Effects lie above everything, and a delivery comes while the shop covers the garden.
        if (UI?.CurrentPage is Page.Base or Page.Plant or Page.Sun or Page.PickPlant) Effects?.Play(effect, Transform.Position, Quaternion.Identity);
    }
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

    public void SetAvailable(bool invites)
    {
        board.Color = invites ? Color.White : dullBoard;
        price.Color = invites ? invitingPrice : Color.White;
        plus.Active = invites;
        Transform.LocalScale = invites ? Vector3.One : new(dullScale, dullScale, 1);
    }
}
