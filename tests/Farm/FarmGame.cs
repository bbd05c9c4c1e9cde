namespace Farm.Tests;

/// <summary>
/// The real farm: all services with the real configuration, kept in real files, left and opened again at will. Without its
/// screen, weeks of it take seconds; with it, everything is there that a player sees.
/// </summary>
public sealed class FarmGame : RunningGame
{
    public FarmGame(bool hasScreen = false) : base("farm")
    {
        HasScreen = hasScreen;
        Start(Play.Begin);
    }

    /// <summary>A change counts from the next start on.</summary>
    public bool HasScreen { get; set; }

    /// <summary>What the screen would have been told, where there is none.</summary>
    public List<(Message Message, object?[] Parameters)> Heard { get; private set; } = [];

    public DataFarm Farm => DataFarm.Current;
    public DataResource Gold => Farm.Gold;
    public DataResource Gems => Farm.Gems;
    public DataResource Seeds => Farm.Seeds;

    protected override double Pause => 0.4;

    public DataSlotFarm Plot(int number) => Farm.Slots.Plots[number];
    public DataPlant Card(string name) => Get<DataPlant>(ReferenceType.Plants, "plants." + name);
    public DataBonusFarm Bonus(string name) => Get<DataBonusFarm>(ReferenceType.PermatentBonuses, "pBonus." + name);
    public DataTimeBonus Weather(string name) => Get<DataTimeBonus>(ReferenceType.TimeBonuses, "timeBonuses." + name);
    public ShopItemData Offer(string actionId) => new(Get<DataAction>(ReferenceType.Actions, actionId));

    /// <summary>Comes from the first page to the garden.</summary>
    public static void Enter()
    {
        Play.Tap("UI/Windows/PrivacyPolicy/Panel/Agree");
        Play.Wait(0.5);
    }

    /// <summary>Lets time pass, or sets the clock back, in one frame.</summary>
    public static void Jump(double seconds)
    {
        Clock.SetNow(Clock.Now.AddSeconds(seconds - Clock.LongestFrame));
        Game.Frame(Clock.LongestFrame);
    }

    /// <summary>Plants the first plant of a plot, or the one named, at no cost to the player.</summary>
    public DataSlotFarm Plant(int number, long seeds = 1, bool automated = false, string? plant = null)
    {
        var plot = Plot(number);
        var card = plant == null ? Farm.Plants.Cards.First(card => card.Reference.group == number) : Card(plant);
        card.ForceUnlock();
        Gold.Increment(plot.Reference.startPrice.amount);
        plot.SetPlant(card.ReferenceId, Player);
        if (seeds > 1) plot.AddSeeds(seeds - 1, Player, direct: true);
        if (automated) Grant($"automation.{number}");
        return plot;
    }

    /// <summary>Buys the next grade of a bonus, at no cost to the player.</summary>
    public void Grant(string bonus)
    {
        var price = Bonus(bonus).NextGrade!.price;
        var purse = Farm.Resource(price.ResourceId);
        var before = purse.Value;
        purse.Set(price.amount);
        Assert.True(Bonus(bonus).Buy(Player));
        purse.Set(before);
    }

    /// <summary>Brings the player to a step of the tutorial; without one, past its end.</summary>
    public void GoToStep(long step = long.MaxValue)
    {
        while (Farm.Tutorial.Step < step && !Farm.Tutorial.IsCompleted) Farm.Tutorial.IncrementStep();
    }

    /// <summary>What the last window of the market does.</summary>
    public void EndSeason()
    {
        Farm.NextSeason();
        Tell(Message.NextSeason);
    }

    /// <summary>The parameters of each such message that the screen would have been told.</summary>
    public List<object?[]> Told(Message message) => [.. Heard.Where(heard => heard.Message == message).Select(heard => heard.Parameters)];

    protected override void Open()
    {
        if (HasScreen)
        {
            base.Open();
            return;
        }
        Heard = OpenWithoutScreen().Heard;
        Resources.Load<Template>("UI/Parts/Base/WeatherWatch")!.Create();
    }
}
