using static Vrex.ExtensionMethods;

namespace Vrex.UI;

/// <summary>
/// The sun in the sky. A click opens the offer for sunshine. While the sun shines, all animations are faster and collected coins fly to the
/// sun.
/// </summary>
public class WindowSun : WindowFarm
{
    /// <summary>Time scale of all animations while the sun shines.</summary>
    const float SunTimeScale = 3;

    /// <summary>Seconds that a coin takes to fly to the sun.</summary>
    const float CoinFlight = 0.8f;

    /// <summary>Time scale of flying coins. It makes up for the faster animations, so that coins fly at normal speed.</summary>
    const float CoinPace = 0.33f;

    /// <summary>Greatest distance in pixels, along each axis, between a coin's target and the sun's centre.</summary>
    const int CoinSpread = 150;

    /// <summary>Shortest and longest time in seconds between two moments at which the sun looks to the other side.</summary>
    const int ShortestGlance = 2, LongestGlance = 9;

    public Button btnSun = null!;
    public Image sunIcon = null!;

    /// <summary>Scale of the sun while it shines.</summary>
    public float shiningScale = 1;

    /// <summary>Seconds in which the sun grows or shrinks.</summary>
    public float growTime;

    /// <summary>Ids of the sounds when the sun starts to shine, and when it stops.</summary>
    public int soundActivated = -1, soundDeactivated = -1;

    bool bonusActiveSun;

    /// <summary>Routine that lets the sun look around while it shines, and afterwards opens the page with the result.</summary>
    Routine? routine;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.IncomeCollected && Farm.IsBonusSunActive) CoinAnimation(parameters.Get<Image>(0)!);
    }

    /// <summary>Starts or ends the effects of the sunshine.</summary>
    public void UpdateSunBonus()
    {
        Grow();
        if (bonusActiveSun == Farm.IsBonusSunActive) return;
        bonusActiveSun = !bonusActiveSun;
        Sounds?.Play(bonusActiveSun ? soundActivated : soundDeactivated);
        Tweener!.GlobalTimeScale(bonusActiveSun ? SunTimeScale : 1);
        routine?.Stop();
        routine = StartRoutine(bonusActiveSun ? LookAround() : GoDown());
    }

    /// <summary>Lets a collected coin fly to the sun.</summary>
    public void CoinAnimation(Image image)
    {
        var coin = image.CopyTo(btnSun.Transform);
        image.Object.Active = false;
        Tween.Slide(coin, new(GetRandom(CoinSpread, true), GetRandom(CoinSpread, true)), CoinFlight, Ease.InQuad).WithTimeScale(CoinPace).OnComplete(() => coin.Object.Destroy());
    }

    protected override void Initialize()
    {
        base.Initialize();
        Grow();
        Farm.BonusSun.OnChangedItem += UpdateSunBonus;
        btnSun.Clicked.Add(() =>
        {
            if (!Farm.IsBonusSunActive) SendToUI(Message.RequestPage, Page.BonusSun);
        });
    }

    /// <summary>Does nothing. The sun is on every page and must not react to Escape.</summary>
    protected override void OnFrame() { }

    /// <summary>Makes the sun large while it shines, even if the game was closed meanwhile.</summary>
    void Grow() => Tween.Scale(btnSun.Transform, new(new Vector2(Farm.IsBonusSunActive ? shiningScale : 1), 1), growTime, Ease.OutBack);

    IEnumerator<Wait> LookAround()
    {
        while (true)
        {
            yield return Wait.Seconds(GetRandom(ShortestGlance, LongestGlance + 1));
            sunIcon.Transform.LocalScale *= new Vector3(-1, 1, 1);
        }
    }

    /// <summary>Shows the result of the sunshine. Waits until no other window is open.</summary>
    IEnumerator<Wait> GoDown()
    {
        sunIcon.Transform.LocalScale = Vector3.One;
        while (!IsGardenInView) yield return Wait.NextFrame;
        SendToUI(Message.RequestPage, Page.SunResult);
    }
}

/// <summary>Shows the gold collected during the sunshine.</summary>
public class WindowSunResult : Window
{
    public Button btnAction = null!;
    public CountUp val = null!;

    /// <summary>The shown gold.</summary>
    public double Percent { get => val.Amount; set => val.Amount = value; }

    protected override void Init() => btnAction.Clicked.Add(() => SendToUI(Message.RequestPage, Page.Base));

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        val.Run(0, DataFarm.Current.SunProfits);
    }
}
