using ZuTools;
using static Vrex.ExtensionMethods;
using static ZuTools.UIAnimationEvent;

namespace Vrex.UI.FARM;

/// <summary>
/// The landscape round the garden, with all that lives there: tractor, silo, dog and cat. It brings the cart for the harvest,
/// and it is the farm's clock.
/// </summary>
public class WindowBackground : WindowFarm
{
    const long ChainStep = 12;
    const float SeedsFlyAfter = 2, CartLeavesAfter = 4, UnwrapAfter = 0.5f;
    const string Carts = "UI/Icons/Elements/Cart_";

    static readonly Vector2 beforeCart = new(-310, -600), siloAtHome = new(708, -940), siloInSky = new(708, 200);

    /// <summary>The cart, and what it does: Open to come, Custom1 when a plant lands, Custom2 to leave, Custom3 to wait outside.</summary>
    public Transform cartParent = null!;
    public ZuView view = null!;
    public Image cartIcon = null!;

    /// <summary>The tractor leads to the gifts. Custom1 tells that they are all there, Custom2 brings it home.</summary>
    public Transform tractor = null!;
    public ZuView viewTractor = null!;
    public Button btnChain = null!;

    /// <summary>The silo: Enable to fall, Custom1 to land, Custom2 to be unwrapped.</summary>
    public Button btnSilo = null!;
    public ZuView btnSiloView = null!;
    public Image siloIcon = null!, siloMoneyIcon = null!;

    /// <summary>What makes room for the silo.</summary>
    public List<Transform> toHide = [];

    public ZuView viewToilet = null!, viewCat = null!, viewDoghouse = null!;
    public Button btnDoghouse = null!;

    /// <summary>Counts the seconds of play.</summary>
    public ReferenceGetter totalTime = new();

    public SoundSource sourceRain = null!, sourceMain = null!;
    public int cartReached = -1, cartDeparture = -1, cartArrival = -1, soundDoghouse = -1, soundRain = -1, soundAmbient = -1;
    public int soundSiloFall = -1, soundSiloBounce = -1, soundSiloBoxOpen = -1, effectSiloBounce = -1, effectSiloBoxOpen = -1;

    DataTimeBonus bonusRain = null!;
    Transform yard = null!;
    Errand errand;
    int harvestedSlots;

    /// <summary>What the cart is about.</summary>
    enum Errand { None, Harvest, Away, Seeds }

    DataSilos Silos => Farm.Silos;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        switch (message)
        {
            // Not at once: the other windows have yet to hear of this page.
            case Message.SetPage when Farm.HarvestModeEnabled: After(0, LeadBackToHarvest); break;
            case Message.TutorialStepComplete when parameters.Get<long>(0) == ChainStep: btnChain.Interactable = true; break;
            case Message.ToHarvest when parameters is [false]: SendCartAway(); break;
            case Message.ToHarvest: BringCart(); break;
            case Message.HarvestAnimation: HarvestAnimation(parameters.Get<PlantPair>(0)!); break;
            case Message.SlotHarvested when parameters.Get<bool>(0): CountHarvestedPlot(); break;
            case Message.NextSeason: BringSeeds(); break;
            case Message.SiloOffer: DropSilo(); break;
            case Message.SiloReceived: After(UnwrapAfter, UnwrapSilo); break;
        }
    }

    public void Update1s()
    {
        Farm.UpdateNonIdleTimeStamp();
        Farm.Slots.UpdateIncome();
        Farm.ChainAdsCheck();
        Farm.QuestsCheck(Payer!);
        totalTime.GetData<DataResource>()!.Increment(1);
        ShowChain(isComplete: Farm.Chain.Counter == DataFarm.ChainLength);
    }

    public void UpdateSiloIcon()
    {
        ItemSilo.Draw(siloIcon, btnSilo.Transform, Silos.CurrentGrade);
        siloMoneyIcon.Object.Active = Silos.IdleProfit > 0;
    }

    public void CheckRainBonus()
    {
        var (heard, sound, silent) = bonusRain.Left.current > 0 ? (sourceRain, soundRain, sourceMain) : (sourceMain, soundAmbient, sourceRain);
        silent.Stop();
        if (!heard.IsPlaying) Sounds?.Play(sound, heard);
    }

    public void HarvestAnimation(PlantPair pair)
    {
        pair.Rect.SetParent(cartParent);
        pair.Rect.SiblingIndex = 0;
        pair.shadow.Object.Active = false;
        Tween.Slide(pair.Rect, new(60, GetRandom(80)), 0.5f + GetRandomF(0.2f), Ease.OutCubic).Then(() =>
        {
            if (errand == Errand.Harvest) Load("Full");
            pair.Object.Destroy();
            view.PlayAnimation(Custom1);
            Sounds?.Play(cartReached);
        });
    }

    public void SiloClicked()
    {
        if (UI?.CurrentPage != Page.Base) return;
        if (!Silos.SiloReceived) Request(Page.SiloReceived);
        else if (siloMoneyIcon.Object.Active) Request(Page.SiloCollect, btnSilo);
        else Request(Page.Silo);
    }

    protected override void Initialize()
    {
        base.Initialize();
        PrepareCart();
        PrepareSilo();
        btnChain.Interactable = Farm.Tutorial.Step > ChainStep;
        btnChain.Clicked.Add(OpenChain);
        btnDoghouse.Clicked.Add(WakeDog);
        foreach (var idler in new[] { viewTractor, viewToilet, viewCat, viewDoghouse }) idler.PlayAnimation(Open);
        bonusRain = GetData<DataTimeBonus>(ReferenceType.TimeBonuses, "timeBonuses.rain")!;
        bonusRain.OnChangedItem += CheckRainBonus;
        CheckRainBonus();
        Repeat(1, Update1s);
    }

    void ShowChain(bool isComplete)
    {
        var hops = viewTractor.GetSet(Custom1)!.IsPlaying;
        if (isComplete && !hops && tractor.Parent == yard) viewTractor.PlayAnimation(Custom1);
        if (!isComplete && hops)
        {
            viewTractor.StopCyclicAnimations();
            viewTractor.PlayAnimation(Open);
        }
        viewTractor.GetSet(Open)!.SetValueForFirst(ZuAnimation.Type.Scale, new(1, isComplete ? 0.98f : 0.99f, 0, 0));
    }

    void OpenChain()
    {
        if (!Farm.IsBonusSunActive) Request(Page.Chain);
    }

    void WakeDog()
    {
        if (viewDoghouse.GetSet(Custom1)!.IsPlaying) return;
        Sounds?.Play(soundDoghouse);
        viewDoghouse.PlayAnimation(Custom1);
        Farm.Resource("resources.doghouse").Increment(1);
    }

    void PrepareCart()
    {
        yard = tractor.Parent!;
        view.OnAnimationCompleted += (_, done) =>
        {
            if (done == Custom2) OnCartGone();
        };
        if (!Farm.HarvestModeEnabled) return;
        errand = Errand.Away;
        HitchTractor();
    }

    void HitchTractor()
    {
        viewTractor.CompleteAnimations();
        viewTractor.PlayAnimation(Open);
        tractor.SetParent(cartParent, stay: false);
        tractor.Offset = beforeCart;
    }

    void BringCart()
    {
        (errand, harvestedSlots) = (Errand.Harvest, 0);
        HitchTractor();
        Load("Empty");
        Sounds?.Play(cartArrival);
        view.PlayAnimation(Open);
    }

    /// <summary>Without a harvest it only brings the tractor home.</summary>
    void SendCartAway()
    {
        errand = Errand.None;
        view.KillAnimations();
        view.PlayAnimation(Custom2);
        Sounds?.Play(cartDeparture);
    }

    void CountHarvestedPlot()
    {
        if (++harvestedSlots != Farm.OpenedSlots) return;
        UI?.Event(Message.AllSlotsHarvested);
        view.PlayAnimation(Custom2);
        Sounds?.Play(cartDeparture);
    }

    void OnCartGone()
    {
        if (errand == Errand.Harvest)
        {
            errand = Errand.Away;
            Request(Page.NextSeason, true);
            view.PlayAnimation(Custom3);
            return;
        }
        errand = Errand.None;
        tractor.SetParent(yard);
        viewTractor.PlayAnimation(Custom2);
    }

    /// <summary>A window opened during the harvest closes to the garden, from where the season could never end.</summary>
    void LeadBackToHarvest()
    {
        if (!Farm.HarvestModeEnabled || UI?.CurrentPage != Page.Base) return;
        Request(errand == Errand.Harvest ? Page.Harvest : Page.NextSeason);
    }

    void BringSeeds()
    {
        errand = Errand.Seeds;
        Load("Seeds");
        view.PlayAnimation(Open);
        After(SeedsFlyAfter, () => UI?.Reaction(Message.SeedsAnimation, [cartParent]));
        After(CartLeavesAfter, () => view.PlayAnimation(Custom2));
    }

    void Load(string load) => cartIcon.Picture = Resources.Load<Picture>(Carts + load);

    void PrepareSilo()
    {
        var received = Silos.SiloReceived;
        foreach (var thing in toHide) thing.Object.Active = !received;
        siloIcon.Transform.LocalScale = received ? Vector3.One : new(0.7f, 0.7f, 1);
        // In a tall window the parcel would be seen hanging in the sky.
        (btnSilo.Transform.Offset, btnSilo.Object.Active) = (received ? siloAtHome : siloInSky, received);
        btnSilo.Clicked.Add(SiloClicked);
        btnSiloView.OnAnimationCompleted += (_, done) =>
        {
            if (done == Enable) ShowSilo(Custom1, soundSiloBounce, effectSiloBounce);
        };
        Silos.OnIdle += UpdateSiloIcon;
        Silos.OnCollected += UpdateSiloIcon;
        Silos.OnLevelBought += UpdateSiloIcon;
        UpdateSiloIcon();
    }

    void DropSilo()
    {
        btnSilo.Object.Active = true;
        Sounds?.Play(soundSiloFall);
        btnSiloView.PlayAnimation(Enable);
    }

    void UnwrapSilo()
    {
        (btnSilo.Transform.Offset, btnSilo.Object.Active) = (siloAtHome, true);
        foreach (var thing in toHide) thing.Object.Active = false;
        ShowSilo(Custom2, soundSiloBoxOpen, effectSiloBoxOpen);
    }

    void ShowSilo(UIAnimationEvent motion, int sound, int effect)
    {
        btnSiloView.PlayAnimation(motion);
        Sounds?.Play(sound);
        Effects?.Play(effect, btnSilo.Transform.Position, Quaternion.Identity);
    }
}
