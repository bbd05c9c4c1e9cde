namespace Vrex.CROWD;

/// <summary>
/// Wheel of fortune with heroes that the player doesn't own. Payment and prize are settled before the wheel spins; the spin only
/// shows the result.
/// </summary>
public class WindowFortuneHero : Window
{
    const float FirstSpeed = 4, LastSpeed = 0.7f, CruiseTime = 3, PrizeDelay = 1, BlinkTime = 1;

    public Button closeButton = null!, startFortune = null!;

    /// <summary>Button that shows an ad and gives gold for it. Disabled while the wheel turns.</summary>
    public Button? adsButton;

    /// <summary>Amount of gold that the ad gives.</summary>
    public Label? adsAmountText;

    public Label rollCostText = null!;

    /// <summary>Lights of the sectors, clockwise, one for each reward.</summary>
    public Toggle[] sectorToggles = [];

    /// <summary>Pictures of the sectors, clockwise, one for each reward.</summary>
    public Image[] sectorIcons = [];

    /// <summary>Disc that turns so that the lit sector is at the top.</summary>
    public Transform? disc;

    /// <summary>Shown instead of the start button: how much gold is missing, or that the player owns all heroes.</summary>
    public SceneObject rollInInfoPlace = null!, allOwnedPlace = null!;

    /// <summary>Amount of gold that the player still needs for a spin.</summary>
    public Label rollInAmountText = null!;

    public string rouletteId = "roulettes.main", resourceGoldId = "resources.gold";

    /// <summary>Speed in sectors per second at which the wheel stops accelerating.</summary>
    public float maxRotationSpeed = 20;

    /// <summary>Decrease of the speed with each sector while the wheel slows down. At the start the speed increases by twice as much.</summary>
    public float acceleration = 1;

    /// <summary>Ids of the sounds when the wheel passes a sector, and when it stops; -1 for none.</summary>
    public int soundTick = -1, soundStop = -1;

    DataLootBox? wheel;
    DataResource? gold;
    Routine? waiter;
    int curentSector;

    /// <summary>Prize of the running spin, or null between spins.</summary>
    IPrice? prize;

    List<ReferenceRewardWeight> Rewards => wheel?.Reference?.rewards.items ?? [];
    static bool IsAnyMissing => !Heroes.HasAll;

    public void OnStartRotation()
    {
        if (prize != null || !IsShown || !IsAnyMissing || wheel?.Reference?.rewards.GetOne() is not { } won || !wheel.Buy(Payer!, false, null)) return;
        won.Pay(Payer!, null, 1);
        prize = won;
        UpdateInfo();
        StartRoutine(Spin(Rewards.IndexOf(won)));
    }

    public void OnCloseClick() => Close(-1);

    public void SelectNextSector() => Light((curentSector + 1) % sectorToggles.Length);

    /// <summary>Lets the lights blink alternately between spins.</summary>
    public void RestartWaiter()
    {
        waiter?.Stop();
        if (prize != null || sectorToggles is not [{ Checked: var wasOn }, ..]) return;
        for (var i = 0; i < sectorToggles.Length; i++) sectorToggles[i].Checked = i % 2 == 0 ? !wasOn : wasOn;
        if (Object.ActiveInScene) waiter = After(BlinkTime, RestartWaiter);
    }

    /// <summary>Closes the window. During a spin, shows the prize at once instead.</summary>
    public override void Close(float timeout)
    {
        if (prize != null) ShowPrize();
        else base.Close(timeout);
    }

    /// <summary>Fills the sectors with heroes that the player doesn't own. If there are too few, some appear several times.</summary>
    public void FillRoulettePage()
    {
        var missing = Heroes.PickRandomMissing(Rewards.Count);
        for (var i = 0; i < Rewards.Count; i++)
        {
            if (missing.Count > 0) Rewards[i].ResourceId = missing[i % missing.Count].ReferenceId;
            if (Resources.Load<Picture>(Rewards[i].Icon) is { } icon) sectorIcons[i].Picture = icon;
        }
    }

    public void UpdateInfo()
    {
        if (wheel?.Reference?.price is not { } price) return;
        var isIdle = prize == null;
        var cost = price.GetAmount(Payer!, 1);
        closeButton.Interactable = startFortune.Interactable = isIdle;
        adsButton?.Interactable = isIdle;
        adsButton?.Object.Active = IsAnyMissing;
        allOwnedPlace.Active = isIdle && !IsAnyMissing;
        rollInInfoPlace.Active = isIdle && IsAnyMissing && !price.Check(Payer!, 1);
        startFortune.Object.Active = !allOwnedPlace.Active && !rollInInfoPlace.Active;
        rollCostText.SetText(() => cost.ToFormatNumber());
        rollInAmountText.SetText(() => (cost - gold?.Value ?? 0).ToFormatNumber());
    }

    protected override void Init()
    {
        pressEffect.Wire(startFortune, OnStartRotation);
        pressEffect.Wire(closeButton, OnCloseClick);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        wheel = GetData<DataLootBox>(ReferenceType.LootBox, rouletteId);
        gold = GetData<DataResource>(ReferenceType.Resources, resourceGoldId);
        gold?.OnChangedItem += UpdateInfo;
        if (adsButton?.Get<UIButtonADS>() is { } ad)
        {
            var gift = GetRef<ReferenceActionBase>(ReferenceType.Actions, ad.actionId)?.reward;
            adsAmountText?.SetText(() => $"+{gift?.GetAmountString(Payer!)}");
        }
        TurnDisc(curentSector);
        FillRoulettePage();
        UpdateInfo();
        RestartWaiter();
    }

    protected override void Unsubscribe()
    {
        gold?.OnChangedItem -= UpdateInfo;
        prize = null;
    }

    IEnumerator<Wait> Spin(int winner)
    {
        Light(curentSector);
        var passed = 0f;
        foreach (var speed in StepSpeeds(winner))
        {
            for (; passed < 1 / speed; passed += Clock.Delta)
            {
                TurnDisc(curentSector + passed * speed);
                yield return Wait.NextFrame;
            }
            passed -= 1 / speed;
            SelectNextSector();
            if (soundTick >= 0) Sounds?.Play(soundTick);
        }
        TurnDisc(curentSector);
        if (soundStop >= 0) Sounds?.Play(soundStop);
        yield return Wait.Seconds(PrizeDelay);
        ShowPrize();
    }

    /// <summary>
    /// Returns the speed for each sector the light passes, in sectors per second. It speeds up, keeps its speed, slows down, and ends at
    /// the winner.
    /// </summary>
    IEnumerable<float> StepSpeeds(int winner)
    {
        var speed = FirstSpeed;
        var beforeWinner = (winner + sectorToggles.Length - 1) % sectorToggles.Length;
        for (; speed < maxRotationSpeed; speed += 2 * acceleration) yield return speed;
        for (var time = 0f; time < CruiseTime || curentSector != beforeWinner; time += 1 / speed) yield return speed;
        for (; speed > 1; speed -= acceleration) yield return speed;
        while (curentSector != winner) yield return LastSpeed;
    }

    void Light(int sector)
    {
        curentSector = sector;
        for (var i = 0; i < sectorToggles.Length; i++) sectorToggles[i].Checked = i == sector;
    }

    void TurnDisc(float sectors) => disc?.LocalAngles = new(0, 0, sectors * 360 / sectorToggles.Length);
    void ShowPrize() => SendToUI(Message.SetPage, Page.Congratulation, Page.Roulette, prize);
}
