namespace Vrex.UI.FARM;

/// <summary>
/// A plot on screen. A tap collects its gold, buys seedlings, asks for a plant or, at the end of the season, sends a copy of the plant to
/// the cart. A swipe taps every plot on its way.
/// </summary>
public partial class ItemSlot : UIBase, IItemSlot, IDropSite, ISubscriber, IPointerDown, IPointerEnter, IPointerExit
{
    /// <summary>Number of digits of shown amounts.</summary>
    const int Digits = 3;

    /// <summary>In "10x" mode, a tap fills the number of seedlings up to the next multiple of this.</summary>
    const int SeedsInRow = 10;

    /// <summary>Shortest time in seconds between two taps during the harvest.</summary>
    const float BetweenHarvestTaps = 0.24f;

    /// <summary>Seconds for which the plot ignores taps after a window has closed. Otherwise the second half of a double click would hit the plot.</summary>
    const double DoubleClickTime = 0.4;

    /// <summary>Shortest interval in seconds for which the progress bar is shown, and lowest progress that it shows. A faster bar would only flicker.</summary>
    const float ShortestShownInterval = 0.3f, LeastProgress = 0.1f;

    /// <summary>Shortest time in seconds between two updates of the waiting gold, so that the number stays readable.</summary>
    const float BetweenIncomeTexts = 0.1f;

    /// <summary>Seconds of a cycle in "max" mode, in which the number of seedlings alternates with the number that a tap would buy.</summary>
    const float PreviewRound = 4;

    /// <summary>Second of a cycle in "max" mode at which the number appears that a tap would buy.</summary>
    const float PreviewFrom = 3;

    const string Grounds = "UI/Icons/Bg/image_", Pond = Grounds + "pound", Locked = Grounds + "slot_locked", Unlocked = Grounds + "slot_unlocked";

    static readonly string[] beds = [.. Enumerable.Range(0, 5).Select(level => $"{Grounds}bed_{level}")];
    static readonly Vector2 pondPlace = new(-4, 15), groundPlace = new(-4, -6);
    static readonly Color unaffordable = new(0.6f, 0.6f, 0.6f);

    /// <summary>Tint of an empty plot while the player is planting. It looks as shaded as the landscape around it.</summary>
    static readonly Color shaded = new(0.48f, 0.57f, 0.7f);

    public Image ground = null!;
    public SlotAnimations animations = null!;

    /// <summary>Panel with the gold of a planted plot.</summary>
    public SceneObject normalGO = null!;

    /// <summary>Panel that offers seedlings.</summary>
    public SceneObject plantGO = null!;

    /// <summary>Panel of an empty plot.</summary>
    public SceneObject emptyGO = null!;

    /// <summary>Sign with the waiting gold.</summary>
    public SceneObject incomeTag = null!;
    public Label incomeLabel = null!;

    /// <summary>Coin that hops while gold is waiting.</summary>
    public Image coin = null!;

    /// <summary>Bar with the progress of the interval.</summary>
    public Image incomeProgressBar = null!;

    /// <summary>Background of <see cref="incomeProgressBar"/>. Hiding it hides the bar, too.</summary>
    public Image incomeProgressBarBgr = null!;

    /// <summary>Number of seedlings on the plot or, in "max" mode, now and then the number that a tap would buy.</summary>
    public Label countLabel = null!;

    /// <summary>Price of the seedlings that a tap would buy.</summary>
    public Label priceLabel = null!;

    /// <summary>Bar with the progress from the last milestone of the seedlings to the next one.</summary>
    public Image bar = null!;

    /// <summary>Picture of the plant on the panel that offers seedlings.</summary>
    public Image plantIcon = null!;

    /// <summary>Background of the panel that offers seedlings.</summary>
    public Image plantGOBgr = null!;

    /// <summary>Coin beside the price of the seedlings.</summary>
    public Image plantGOPriceBgr = null!;

    /// <summary>Disc behind <see cref="plantIcon"/>.</summary>
    public Image plantGOIcon = null!;

    /// <summary>Background of the panel that offers seedlings, while the player can pay for them.</summary>
    public Picture? plantOn;

    /// <summary>Background of the panel that offers seedlings, while they are too expensive.</summary>
    public Picture? plantOff;

    /// <summary>Colour of a price that the player can't pay.</summary>
    public Color dear = Color.White;

    /// <summary>Price of planting the empty plot.</summary>
    public Label startPriceLabel = null!;

    public Signpost signpost = null!;

    /// <summary>Parent of the things that fly from the plot.</summary>
    public Transform harvestParent = null!;

    /// <summary>Box that jumps from the plot when the player gets one.</summary>
    public Image box = null!;

    /// <summary>Hidden star. Copies of it fly from the plot when the player gets experience.</summary>
    public Image expIcon = null!;

    /// <summary>Id of the sound when a plant flies to the cart.</summary>
    public int soundCartHarvest = -1;

    /// <summary>Id of the sound when the plot reaches a milestone.</summary>
    public int soundMilestone = -1;

    /// <summary>Id of the sound when the plot gets more seedlings.</summary>
    public int soundAddPlants = -1;

    /// <summary>Id of the sound when the plot gets its first plant.</summary>
    public int soundFirstPlant = -1;

    /// <summary>Id of the effect when gold is collected; -1 for none.</summary>
    public int effectCollect = -1;

    /// <summary>Id of the effect when the plot reaches a milestone; -1 for none.</summary>
    public int effectMilestone = -1;

    /// <summary>Id of the effect when the plot gets more seedlings; -1 for none.</summary>
    public int effectAddPlants = -1;

    /// <summary>Id of the effect when the plot gets its first plant; -1 for none.</summary>
    public int effectFirstPlant = -1;

    /// <summary>Seconds before the first repeated tap while the finger rests on the plot.</summary>
    public float holdModeMax = 0.5f;

    /// <summary>Seconds to which the pauses between repeated taps shrink while the finger rests on the plot.</summary>
    public float holdModeMin = 0.1f;

    /// <summary>How quickly the pauses between repeated taps shrink, from 0 (not at all) to 1 (at once).</summary>
    public float holdModeSpeed = 0.6f;

    /// <summary>Shortest time in seconds between two taps.</summary>
    public double intervalBetweenClicks = 0.1;

    DataSlotFarm dataSlot = null!;
    DataPlant? shownPlant;
    GardenMode mode = GardenMode.Income;
    PlantCountMode pcmMode;

    /// <summary>Number of seedlings that the next tap would buy.</summary>
    long pcmValue = 1;

    /// <summary>Whether a tap sends a plant to the cart.</summary>
    bool harvestMode;

    /// <summary>Whether the finger rests on the plot while the player is planting, so that taps are repeated.</summary>
    bool holdMode;

    /// <summary>Whether the latest seedlings have reached a milestone. Its sound replaces that of planting.</summary>
    bool milestoneSound;

    /// <summary>Current pause between repeated taps, and time until the next one, in seconds.</summary>
    float holdInterval, holdLeft;

    /// <summary>Seconds since the start of the current cycle in "max" mode.</summary>
    float pcmMaxTime;

    /// <summary>Height from which the coin hops.</summary>
    float coinYPosition;

    /// <summary>Seconds since the last tap. A new page sets it below 0, so that the plot ignores taps for a moment.</summary>
    double currentIntervalBetweenClicks;

    /// <summary>Shown gold, and time at which it was last updated.</summary>
    double shownIncome, incomeShownAt;
    string groundPath = "", coinAnimationID = "";

    public DataPlant? DataPlant => dataSlot.DataPlant;
    public UIItemType ItemType => UIItemType.ItemPlant;
    public override string Description { get => ""; set { } }

    DataFarm Farm => field ??= DataFarm.Current;
    ReferencePlant Plant => dataSlot.RefPlant!;
    IPrice SeedPrice => dataSlot.Reference.price;
    /// <summary>Whether the plot shows how many seedlings a tap would buy, instead of the number that it has.</summary>
    bool Previews => pcmMaxTime > PreviewFrom;

    /// <summary>Sets up the plot. Parameter: its saved data.</summary>
    public void Initialize(params object?[] parameters)
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        dataSlot = parameters.Get<DataSlotFarm>(0)!;
        coinYPosition = coin.Transform.Offset.Y;
        SetTexts();
        dataSlot.OnStateChange += ToggleVisualState;
        dataSlot.OnPlantAdded += OnPlantAdded;
        dataSlot.OnSeedsAdded += OnSeedsAdded;
        dataSlot.OnIncomeIncreased += LaunchIconAnimation;
        dataSlot.OnLocalIntervalModChanged += Shake;
        dataSlot.OnLocalProfitsModChanged += Shake;
        dataSlot.OnClear += OnClear;
        Farm.Gold.OnChangedItem += UpdatePCMValue;
        Farm.BonusSun.OnChangedItem += UpdatePCMValue;
        UpdatePCMValue();
        if (!dataSlot.IsFilled) return;
        PlantImages();
        OnSeedsAdded();
        UpdateIncome();
        if (dataSlot.IncomeReady > 0) LaunchIconAnimation();
    }

    public void DestroySelf() => Object.Destroy();

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.SetPage) currentIntervalBetweenClicks = intervalBetweenClicks - DoubleClickTime;
        if (message is not (Message.ToHarvest or Message.NextSeason)) return;
        var isLeft = parameters is [false];
        harvestMode = message == Message.ToHarvest && !isLeft;
        if (isLeft && dataSlot.IsFilled) Replant();
        ToggleVisualState();
    }

    /// <summary>Switches between collecting gold and buying seedlings.</summary>
    public void ChangeMode(GardenMode mode)
    {
        this.mode = mode;
        holdMode = false;
        dataSlot.ChangeMode(mode);
        UpdatePCMValue();
    }

    /// <summary>Sets how many seedlings a tap buys.</summary>
    public void ChangePCMMode(PlantCountMode mode)
    {
        pcmMode = mode;
        pcmMaxTime = 0;
        UpdatePCMValue();
    }

    /// <summary>
    /// Updates how many seedlings a tap would buy. Called for all plots at every change of gold, so it must stay cheap and not write hidden
    /// texts.
    /// </summary>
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

    /// <summary>Shows the panel that fits the plot's state. During the harvest, only the plants are shown.</summary>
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

    /// <summary>Shows the ground that fits the plot's plant and state.</summary>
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
        ground.Color = planting ? shaded : Color.White;
        if (path == groundPath) return;
        groundPath = path;
        ground.Picture = Resources.Load<Picture>(path);
        ground.Transform.Offset = path == Pond ? pondPlace : groundPlace;
    }

    /// <summary>Shows the plants and the fence.</summary>
    public void PlantImages()
    {
        shownPlant = DataPlant!;
        shownPlant.OnLevelUp += ToggleGroundSprite;
        plantIcon.Picture = Resources.Load<Picture>(Plant.icon);
        animations.PlantImages(Plant);
        animations.PlantFences(Plant);
    }

    /// <summary>Shows all plants again after the harvest was abandoned.</summary>
    void Replant()
    {
        shownPlant?.OnLevelUp -= ToggleGroundSprite;
        ClearPlantsImages();
        PlantImages();
    }

    /// <summary>Updates all numbers of the plot, visible or not.</summary>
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
        // Checked here because only the plot on which a press began is told of its end.
        holdMode &= InputState.IsPressed;
        if (!dataSlot.IsFilled) return;
        if (pcmMode == PlantCountMode.PCM_Max) AdvancePreview();
        UpdateIncome();
        if (holdMode) RepeatTap();
    }

    /// <summary>Returns how many seedlings "max" buys: up to the next milestone, or as many as the gold pays for.</summary>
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

    /// <summary>Plays sound and effect of a reached milestone.</summary>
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

    /// <summary>Sets what each label shows. When a number changes, its label only has to be refreshed.</summary>
    void SetTexts()
    {
        var startPrice = dataSlot.Reference.startPrice.GetAmount(Payer!, 1);
        startPriceLabel.SetText(() => startPrice > 0 ? startPrice.ToFormatNumberFarm(Digits) : "label_free".Translate());
        countLabel.SetText(() => Previews ? $"+{pcmValue.ToFormatNumberSimple()}" : dataSlot.SeedsCount.ToFormatNumberSimple());
        priceLabel.SetText(() => dataSlot.AddSeedsPrice(Payer!, pcmValue).ToFormatNumberFarm(Digits));
        // Rounded down like the gold counter, so that a tap brings at least the shown amount.
        incomeLabel.SetText(() => shownIncome == 0 ? "" : Math.Floor(shownIncome).ToFormatNumberFarm(Digits));
    }

    void ShowOffer()
    {
        var affordable = dataSlot.State == SlotState.PlantOn;
        countLabel.RefreshText();
        priceLabel.RefreshText();
        priceLabel.Color = affordable ? Color.White : dear;
        plantGOBgr.Color = plantGOPriceBgr.Color = plantGOIcon.Color = affordable ? Color.White : unaffordable;
        plantGOBgr.Picture = affordable ? plantOn : plantOff;
    }

    void AdvancePreview()
    {
        var previewed = Previews;
        pcmMaxTime = (pcmMaxTime + Clock.Delta) % PreviewRound;
        if (Previews != previewed && plantGO.Active) ShowOffer();
    }

    void UpdateIncome()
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
        incomeLabel.RefreshText();
        incomeTag.Active = shownIncome > 0;
    }

    void Celebrate(int sound, int effect)
    {
        Sounds?.Play(sound);
        // Effects are drawn above all windows. So they are skipped if a window covers the garden.
        if (UI?.CurrentPage is Page.Base or Page.Plant or Page.Sun or Page.PickPlant) Effects?.Play(effect, Transform.Position, Quaternion.Identity);
    }
}

/// <summary>Price sign on an empty plot. It stands out when the player can pay.</summary>
public class Signpost : Component
{
    public Image board = null!;
    public Label price = null!;
    public SceneObject plus = null!;

    /// <summary>Colour of the sign while the player can't pay.</summary>
    public Color dullBoard = Color.White;

    /// <summary>Scale of the sign while the player can't pay.</summary>
    public float dullScale = 1;

    /// <summary>Colour of the price while the player can pay.</summary>
    public Color invitingPrice = Color.White;

    /// <summary>Shows whether the player can plant the plot.</summary>
    public void SetAvailable(bool invites)
    {
        board.Color = invites ? Color.White : dullBoard;
        price.Color = invites ? invitingPrice : Color.White;
        plus.Active = invites;
        Transform.LocalScale = invites ? Vector3.One : new(dullScale, dullScale, 1);
    }
}
