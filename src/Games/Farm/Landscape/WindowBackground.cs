using ZuTools;
using static ZuTools.UIAnimationEvent;

namespace Vrex.UI.FARM;

/// <summary>The landscape round the garden, with all that lives there: tractor, silo, dog and cat.</summary>
public class WindowBackground : WindowFarm
{
    const long ChainStep = 12;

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
    HarvestCart cart = null!;
    SiloSite silo = null!;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        switch (message)
        {
            // Not at once: the other windows have yet to hear of this page.
            case Message.SetPage when Farm.HarvestModeEnabled: After(0, cart.LeadBackToHarvest); break;
            case Message.TutorialStepComplete when parameters.Get<long>(0) == ChainStep: btnChain.Interactable = true; break;
            case Message.ToHarvest when parameters is [false]: cart.GoHome(); break;
            case Message.ToHarvest: cart.Come(); break;
            case Message.HarvestAnimation: HarvestAnimation(parameters.Get<PlantPair>(0)!); break;
            case Message.SlotHarvested when parameters.Get<bool>(0): cart.CountEmptiedPlot(); break;
            case Message.NextSeason: cart.BringSeeds(); break;
            case Message.SiloOffer: silo.Drop(); break;
            case Message.SiloReceived: After(SiloSite.UnwrapAfter, silo.Unwrap); break;
        }
    }

    public void Update1s()
    {
        Farm.UpdateEverySecond();
        totalTime.GetData<DataResource>()!.Increment(1);
        ShowChain(isComplete: Farm.Chain.Counter == DataFarm.ChainLength);
    }

    public void UpdateSiloIcon() => silo.UpdateIcon();
    public void SiloClicked() => silo.Enter();
    public void HarvestAnimation(PlantPair pair) => cart.Take(pair);

    public void CheckRainBonus()
    {
        var (heard, sound, silent) = bonusRain.Left.current > 0 ? (sourceRain, soundRain, sourceMain) : (sourceMain, soundAmbient, sourceRain);
        silent.Stop();
        if (!heard.IsPlaying) Sounds?.Play(sound, heard);
    }

    protected override void Initialize()
    {
        base.Initialize();
        cart = new(this);
        silo = new(this);
        btnSilo.Clicked.Add(SiloClicked);
        Farm.Silos.OnIdle += UpdateSiloIcon;
        Farm.Silos.OnCollected += UpdateSiloIcon;
        Farm.Silos.OnLevelBought += UpdateSiloIcon;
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
        if (isComplete && !hops && !cart.HasTractor) viewTractor.PlayAnimation(Custom1);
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
}
