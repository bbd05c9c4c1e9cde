using ZuTools;
using static ZuTools.UIAnimationEvent;

namespace Vrex.UI.FARM;

/// <summary>The landscape around the garden, with tractor, silo, dog and cat.</summary>
public class WindowBackground : WindowFarm
{
    /// <summary>Tutorial step after which the tractor opens the gift chain.</summary>
    const TutorialStep ChainStep = TutorialStep.Sun;

    /// <summary>The cart. Harvested plants and the tractor become its children.</summary>
    public Transform cartParent = null!;

    /// <summary>Animations of the cart: Open to arrive, Custom1 when a plant lands in it, Custom2 to leave, Custom3 to wait outside.</summary>
    public ZuView view = null!;

    /// <summary>Picture of the cart, which depends on its load.</summary>
    public Image cartIcon = null!;

    /// <summary>The tractor. While it pulls the cart, it is a child of <see cref="cartParent"/>.</summary>
    public Transform tractor = null!;

    /// <summary>Animations of the tractor: Open while idle, Custom1 when all gifts are ordered, Custom2 to return to the yard.</summary>
    public ZuView viewTractor = null!;

    /// <summary>Button on the tractor that opens the gift chain.</summary>
    public Button btnChain = null!;

    /// <summary>The silo. A click opens its window.</summary>
    public Button btnSilo = null!;

    /// <summary>Animations of the silo: Enable to fall, Custom1 to land, Custom2 to be unwrapped.</summary>
    public ZuView btnSiloView = null!;

    public Image siloIcon = null!;

    /// <summary>Coin on the silo, shown while gold is waiting in it.</summary>
    public Image siloMoneyIcon = null!;

    /// <summary>Objects that stand in the silo's place until it arrives.</summary>
    public List<Transform> toHide = [];

    /// <summary>Animations of the outhouse: Open while idle.</summary>
    public ZuView viewToilet = null!;

    /// <summary>Animations of the cat: Open while idle.</summary>
    public ZuView viewCat = null!;

    /// <summary>Animations of the doghouse: Open while idle, Custom1 when it is clicked.</summary>
    public ZuView viewDoghouse = null!;
    public Button btnDoghouse = null!;

    /// <summary>Resource that counts the seconds of play.</summary>
    public ReferenceGetter totalTime = new();

    /// <summary>Source of the sound of rain.</summary>
    public SoundSource sourceRain = null!;

    /// <summary>Source of the usual background sound.</summary>
    public SoundSource sourceMain = null!;

    /// <summary>Id of the sound when a plant lands in the cart.</summary>
    public int cartReached = -1;

    /// <summary>Ids of the sounds when the cart leaves and when it arrives.</summary>
    public int cartDeparture = -1, cartArrival = -1;

    /// <summary>Id of the sound of a click on the doghouse.</summary>
    public int soundDoghouse = -1;

    /// <summary>Ids of the background sounds in rain and in dry weather.</summary>
    public int soundRain = -1, soundAmbient = -1;

    /// <summary>Id of the sound while the parcel with the silo falls.</summary>
    public int soundSiloFall = -1;

    /// <summary>Ids of the sounds when the parcel lands and when it is unwrapped.</summary>
    public int soundSiloBounce = -1, soundSiloBoxOpen = -1;

    /// <summary>Ids of the effects when the parcel with the silo lands and is unwrapped; -1 for none.</summary>
    public int effectSiloBounce = -1, effectSiloBoxOpen = -1;

    DataTimeBonus bonusRain = null!;
    HarvestCart cart = null!;
    SiloSite silo = null!;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        switch (message)
        {
            // Delayed, because the other windows have not been told of this page yet.
            case Message.SetPage when Farm.HarvestModeEnabled: After(0, cart.LeadBackToHarvest); break;
            case Message.TutorialStepComplete when parameters.Get<long>(0) == (long)ChainStep: btnChain.Interactable = true; break;
            case Message.ToHarvest when parameters is [false]: cart.GoHome(); break;
            case Message.ToHarvest: cart.Come(); break;
            case Message.HarvestAnimation: HarvestAnimation(parameters.Get<PlantPair>(0)!); break;
            case Message.SlotHarvested when parameters.Get<bool>(0): cart.CountEmptiedPlot(); break;
            case Message.NextSeason: cart.BringSeeds(); break;
            case Message.SiloOffer: silo.Drop(); break;
            case Message.SiloReceived: After(SiloSite.UnwrapAfter, silo.Unwrap); break;
        }
    }

    /// <summary>Updates the farm, the time of play and the tractor. Called every second.</summary>
    public void Update1s()
    {
        Farm.UpdateEverySecond();
        totalTime.GetData<DataResource>()!.Increment(1);
        ShowChain(isComplete: Farm.Chain.Counter == DataFarm.ChainLength);
    }

    public void UpdateSiloIcon() => silo.UpdateIcon();

    /// <summary>Opens the silo's window.</summary>
    public void SiloClicked() => silo.Enter();

    /// <summary>Lets a plant fly into the cart.</summary>
    public void HarvestAnimation(PlantPair pair) => cart.Take(pair);

    /// <summary>Plays the sound of rain or the usual background sound, depending on the weather.</summary>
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
        btnChain.Interactable = Farm.TutorialStep > ChainStep;
        btnChain.Clicked.Add(OpenChain);
        btnDoghouse.Clicked.Add(WakeDog);
        foreach (var idler in new[] { viewTractor, viewToilet, viewCat, viewDoghouse }) idler.PlayAnimation(Open);
        bonusRain = GetData<DataTimeBonus>(ReferenceType.TimeBonuses, "timeBonuses.rain")!;
        bonusRain.OnChangedItem += CheckRainBonus;
        CheckRainBonus();
        Device.KeepsScreenOn = true;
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
        if (!Farm.IsBonusSunActive) SendToUI(Message.RequestPage, Page.Chain);
    }

    void WakeDog()
    {
        if (viewDoghouse.GetSet(Custom1)!.IsPlaying) return;
        Sounds?.Play(soundDoghouse);
        viewDoghouse.PlayAnimation(Custom1);
        Farm.Resource("resources.doghouse").Increment(1);
    }
}
