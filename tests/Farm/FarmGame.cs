namespace Farm.Tests;

/// <summary>
/// Runs the real farm game with its real configuration and real saved files. It can be closed and opened again. Without its screen,
/// weeks of play take seconds.
/// </summary>
public sealed class FarmGame : RunningGame
{
    public FarmGame(bool hasScreen = false) : base("farm")
    {
        HasScreen = hasScreen;
        Start(Play.Begin);
    }

    /// <summary>Whether the game has a screen. A change takes effect at the next start.</summary>
    public bool HasScreen { get; set; }

    /// <summary>Messages sent to the UI hub since the last start of a game without a screen, with their parameters.</summary>
    public List<(Message Message, object?[] Parameters)> Heard { get; private set; } = [];

    public DataFarm Farm => DataFarm.Current;
    public DataResource Gold => Farm.Gold;
    public DataResource Gems => Farm.Gems;

    /// <summary>The player's seeds from the market, which raise the income.</summary>
    public DataResource Seeds => Farm.Seeds;

    protected override double Pause => 0.4;

    /// <summary>Returns a plot by its number, from 0 to 8.</summary>
    public DataSlotFarm Plot(int number) => Farm.Slots.Plots[number];

    /// <summary>Returns the collection card of a plant, such as "carrot".</summary>
    public DataPlant Card(string name) => Get<DataPlant>(ReferenceType.Plants, "plants." + name);

    /// <summary>Returns a bonus from the shop, such as "automation.0".</summary>
    public DataBonusFarm Bonus(string name) => Get<DataBonusFarm>(ReferenceType.PermatentBonuses, "pBonus." + name);

    /// <summary>Returns the weather bonus "sun", "rain" or "rainbow".</summary>
    public DataTimeBonus Weather(string name) => Get<DataTimeBonus>(ReferenceType.TimeBonuses, "timeBonuses." + name);

    /// <summary>Returns the shop offer for an action, such as the purchase of a box.</summary>
    public ShopItemData Offer(string actionId) => new(Get<DataAction>(ReferenceType.Actions, actionId));

    /// <summary>Goes from the first page to the garden.</summary>
    public static void Enter()
    {
        Play.Tap("UI/Windows/PrivacyPolicy/Panel/Agree");
        Play.Wait(0.5);
    }

    /// <summary>Advances the clock by this many seconds in one frame. A negative number sets it back.</summary>
    public static void Jump(double seconds)
    {
        Clock.SetNow(Clock.Now.AddSeconds(seconds - Clock.LongestFrame));
        Game.Frame(Clock.LongestFrame);
    }

    /// <summary>Puts a plant on an empty plot. The player pays nothing.</summary>
    /// <param name="number">Number of the plot, from 0 to 8.</param>
    /// <param name="seeds">Number of seedlings on the plot.</param>
    /// <param name="automated">Whether the plot also gets its automation.</param>
    /// <param name="plant">Name of the plant, such as "carrot", or null for the first one of the plot.</param>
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

    /// <summary>Gives the player the next grade of a bonus for free.</summary>
    public void Grant(string bonus)
    {
        var price = Bonus(bonus).NextGrade!.price;
        var purse = Farm.Resource(price.ResourceId);
        var before = purse.Value;
        purse.Set(price.amount);
        Assert.True(Bonus(bonus).Buy(Player));
        purse.Set(before);
    }

    /// <summary>Brings the player to a step of the tutorial, or past its end if no step is given.</summary>
    public void GoToStep(long step = long.MaxValue)
    {
        while (Farm.Tutorial.Step < step && !Farm.Tutorial.IsCompleted) Farm.Tutorial.IncrementStep();
    }

    /// <summary>Ends the season, as the last window of the market does.</summary>
    public void EndSeason()
    {
        Farm.NextSeason();
        Tell(Message.NextSeason);
    }

    /// <summary>Returns the parameters of each message of this type in <see cref="Heard"/>.</summary>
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
