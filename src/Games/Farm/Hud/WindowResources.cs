using ZuTools;
using static Vrex.Ease;
using static Vrex.ExtensionMethods;

namespace Vrex.UI.FARM;

/// <summary>Bar at the top with rank, gold, income, gems, seeds and plants. Everything that the player gains flies to it.</summary>
public class WindowResources : WindowFarm
{
    /// <summary>Tutorial steps after which the counters for seeds and plants appear, and the income.</summary>
    const TutorialStep CountersStep = TutorialStep.SaveForShop, IncomeStep = TutorialStep.Automate;

    /// <summary>Tab that the collection is asked to open. It has only this one.</summary>
    const int FirstCropsTab = 0;

    /// <summary>Tab of the shop with the products of the store.</summary>
    const int MoneyTab = 4;

    /// <summary>Number of stars that fly to the rank for new experience, and of coins that fly out of the silo.</summary>
    const int Stars = 5, SiloCoins = 20;

    /// <summary>Seconds between the starts of two stars or coins, and seconds that a coin takes to the gold.</summary>
    const float BetweenFlights = 0.05f, CoinFlight = 0.8f;

    /// <summary>Income per second.</summary>
    public Label ipsValue = null!;
    public Label goldValue = null!, gemsValue = null!, seedsValue = null!, plantsValue = null!, levelValue = null!;
    public Button seedsButton = null!, plantsButton = null!, gemsButton = null!, statButton = null!;

    /// <summary>Display of the income per second, hidden at the start of the tutorial.</summary>
    public Transform IPSRect = null!;

    /// <summary>Plus sign on the display of the number of gems.</summary>
    public Transform gemsHelp = null!;

    /// <summary>Info symbol on the display of the number of seeds.</summary>
    public Transform seedsHelp = null!;

    /// <summary>Info symbol on the display of the number of plants.</summary>
    public Transform plantsHelp = null!;

    /// <summary>Coin beside the gold. Copies of it fly out of the silo.</summary>
    public Image goldIcon = null!;

    /// <summary>Bar with the experience gained towards the next rank.</summary>
    public Image levelBar = null!;

    /// <summary>Hidden picture of a seed, which is copied for each flying seed.</summary>
    public Image seedPrefab = null!;

    /// <summary>Target of flying coins.</summary>
    public Transform goldAnimationParent = null!;

    /// <summary>Target of flying stars.</summary>
    public Transform expAnimationParent = null!;

    /// <summary>Animations of the bar: Custom1 when a coin arrives, Custom2 when a star arrives.</summary>
    public ZuView view = null!;

    /// <summary>Id of the sound when a coin arrives.</summary>
    public int soundMAC = -1;

    /// <summary>Id of the sound when a star arrives.</summary>
    public int soundEAC = -1;

    /// <summary>Whether the bar ignores clicks, because the seeds of a season are being shown.</summary>
    bool blockInput;

    /// <summary>Cart from which seeds fly. Null until it has arrived for the first time.</summary>
    Transform? cart;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        switch (message)
        {
            case Message.SetPage: blockInput = parameters.Get<Page>(0) == Page.NextSeasonBonus; break;
            case Message.RankUp: UpdateExp(parameters.Get<IRank>(0)); break;
            case Message.TutorialStepComplete: Reveal((TutorialStep)parameters.Get<long>(0)); break;
            case Message.IncomeCollected when !Farm.IsBonusSunActive: CoinAnimation(parameters.Get<Image>(0)!); break;
            case Message.ExpCollected: ExpAnimation(parameters.Get<Image>(0)!); break;
            case Message.SiloCollect: SiloAnimation(parameters.Get<Transform>(0) ?? Transform); break;
            case Message.SeedsAnimation when parameters.Get<Transform>(0) is { } source: cart = source; break;
            case Message.SeedsAnimation: SpawnSeed(); break;
        }
    }

    /// <summary>Updates rank and experience.</summary>
    /// <param name="reached">The new rank, or null for the current one.</param>
    public void UpdateExp(IRank? reached)
    {
        if ((reached ?? Farm.Rank.Current) is not { } rank) return;
        levelValue.Text = $"{rank.Level}";
        levelBar.Amount = Farm.HasLastRank ? 1 : rank.Expa?.Percent ?? 0;
        gemsButton.Object.Active = rank.Level > 1;
    }

    public void UpdateResources()
    {
        goldValue.RefreshText();
        gemsValue.RefreshText();
        seedsValue.RefreshText();
        plantsValue.Text = $"{Farm.OpenedPlants}/{Farm.Plants.Cards.Count}";
    }

    public void UpdateIncomePerSecond() =>
        ipsValue.SetText(() => "stuff_incomePerSecondShort".Translate(Farm.Slots.EarningPerSecond.ToFormatNumberFarm(4)));

    /// <summary>Lets a coin fly from a plot to the gold.</summary>
    public void CoinAnimation(Image coin)
    {
        FlyToGold(coin.CopyTo(goldAnimationParent));
        coin.Object.Active = false;
    }

    /// <summary>Lets stars fly from a plot to the rank.</summary>
    public void ExpAnimation(Image icon)
    {
        for (var i = 0; i < Stars; i++)
        {
            var star = icon.CopyTo(expAnimationParent);
            Tween.Sequence(
                Tween.Slide(star, star.Offset + new Vector2(GetRandom(200, true), GetRandom(160)), 0.15f, OutQuad).WithDelay(i * BetweenFlights),
                Tween.Slide(star, Vector2.Zero, 1, InCubic).OnComplete(() => Arrive(star, UIAnimationEvent.Custom2, soundEAC)));
        }
    }

    /// <summary>Lets coins jump out of the silo and fly to the gold.</summary>
    public void SiloAnimation(Transform silo)
    {
        for (var i = 0; i < SiloCoins; i++)
        {
            var coin = goldIcon.CopyTo(goldAnimationParent);
            coin.Object.Name = $"Silo_{i}";
            coin.Size = new(80);
            coin.Position = MiddleOf(silo);
            coin.Object.Active = false;
            var jump = new Vector2(GetNegative_50x50(GetRandom(50, 180)), 50 + GetRandom(180));
            Tween.Sequence(
                Tween.Slide(coin, coin.Offset + jump, 0.2f, OutQuad).WithDelay(i * BetweenFlights + GetRandomF(0.4f)).OnStart(() => coin.Object.Active = true),
                FlyToGold(coin));
        }
    }

    /// <summary>Lets a seed fly from the cart to the counter. Before the cart has arrived, it starts in the middle of the screen.</summary>
    public void SpawnSeed()
    {
        var seed = seedPrefab.CopyTo(seedsButton.Transform);
        seed.Position = (cart ?? Transform).PointToWorld(new(GetRandom(140, true), 100 + GetRandom(100, true), 0));
        seed.LocalScale = Vector3.UnitZ;
        seed.SiblingIndex = int.MaxValue;
        SeedAnimation(seed);
    }

    /// <summary>Animates a flying seed and removes it at its target.</summary>
    public static void SeedAnimation(Transform seed)
    {
        var delay = GetRandomF(0.1f);
        var time = 0.4f + GetRandomF(0.1f);
        Tween.Scale(seed, new(2, 2, 1), 0.15f, Unset).WithDelay(delay);
        Tween.Scale(seed, Vector3.One, time, Unset).WithDelay(delay + 0.25f);
        Tween.Slide(seed, new(GetRandom(100, true), 0), time, Unset).WithDelay(delay + 0.25f).OnComplete(() => seed.Object.Destroy());
    }

    protected override void Initialize()
    {
        base.Initialize();
        // Rounded down. Otherwise 19.5 would look like enough for a price of 20.
        goldValue.SetText(() => Math.Floor(Farm.Gold.Value).ToFormatNumberFarm(4));
        gemsValue.SetText(() => Farm.Gems.Value.ToFormatNumberFarm(3));
        seedsValue.SetText(() => Math.Round(Farm.Seeds.Value).ToFormatNumberFarm(3));
        Subscribe();
        UpdateExp(null);
        UpdateResources();
        UpdateIncomePerSecond();
        Reveal(Farm.TutorialStep - 1);
        OpenOnClick(statButton, Page.Stat);
        OpenOnClick(seedsButton, Page.SeedsInfo);
        OpenOnClick(plantsButton, Page.Crops, FirstCropsTab);
        OpenOnClick(gemsButton, Page.Shop, MoneyTab);
    }

    void Subscribe()
    {
        foreach (var plot in Farm.Slots.Plots)
        {
            plot.OnLocalBonusesModChanged += UpdateIncomePerSecond;
            plot.OnLocalProfitsModChanged += UpdateIncomePerSecond;
            plot.OnLocalIntervalModChanged += UpdateIncomePerSecond;
        }
        foreach (var source in new DataCollection[] { Farm.Slots, Farm.Bonuses, Farm.Plants, Farm.BonusSun.DataCollection! })
            source.OnChangedCollection += UpdateIncomePerSecond;
        Farm.Plants.OnProfitGlobalModChanged += UpdateIncomePerSecond;
        Farm.Plants.OnIntervalGlobalModChanged += UpdateIncomePerSecond;
        foreach (var card in Farm.Plants.Cards) card.OnLevelUp += UpdateResources;
        Farm.Resources.OnChangedCollection += UpdateResources;
        Farm.Experience.OnChangedItem += () => UpdateExp(null);
    }

    void OpenOnClick(Button button, Page page, params object?[] more) => button.Clicked.Add(() =>
    {
        if (!blockInput) SendToUI(Message.RequestPage, [page, .. more]);
    });

    void Reveal(TutorialStep completedStep)
    {
        IPSRect.Object.Active = completedStep >= IncomeStep;
        foreach (var part in new[] { seedsButton.Transform, plantsButton.Transform, gemsHelp, seedsHelp, plantsHelp })
            part.Object.Active = completedStep >= CountersStep;
    }

    Tween FlyToGold(Transform coin) => Tween.Slide(coin, Vector2.Zero, CoinFlight, InQuad).OnComplete(() => Arrive(coin, UIAnimationEvent.Custom1, soundMAC));

    void Arrive(Transform gain, UIAnimationEvent bump, int sound)
    {
        gain.Object.Destroy();
        view.PlayAnimation(bump);
        Sounds?.Play(sound);
    }

    static Vector3 MiddleOf(Transform thing) => thing.PointToWorld(new(thing.Area.Center, 0));
}
