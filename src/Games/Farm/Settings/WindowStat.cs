namespace Vrex.UI;

/// <summary>Statistics of everything that the player has done on the farm.</summary>
public class WindowStat : Window
{
    const string Hours = "stat_hours", Icons = "UI/Icons/";
    const int Minute = 60, Hour = 3600;

    /// <summary>Seconds of play from which the time is shown in hours. Shorter times are shown in minutes.</summary>
    const int MostInMinutes = 10 * Hour;

    public Button btnClose = null!;
    public Label subtitle = null!;

    /// <summary>The rows in their order. Each entry is the text key of a row's caption.</summary>
    public List<string> keys = [];

    /// <summary>Template of a row, with a <see cref="StatRow"/>.</summary>
    public Template row = null!;
    public Transform rowsParent = null!;

    readonly List<StatRow> rows = [];

    static DataFarm Farm => DataFarm.Current;
    static long Level => Farm.Rank.Current?.Level ?? 1;
    static long Seconds => Count("resources.time");

    protected override void Init() => btnClose.Clicked.Add(() => SendToUI(Message.RequestPage, Page.Base));

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        subtitle.SetText(() => ExtensionMethods.Localization!.TryLocalize($"level_{Level}", out var name) ? name : "stuff_level".Translate(Level));
        while (rows.Count < keys.Count) rows.Add(row.Create(rowsParent).Get<StatRow>()!);
        foreach (var (line, key) in rows.Zip(keys)) Fill(line, key);
    }

    static void Fill(StatRow line, string key)
    {
        line.Object.Name = key;
        line.label.Text = (key == Hours && Seconds < MostInMinutes ? "stat_minutes" : key).Translate();
        if (Read(key) is not var (_, icon)) return;
        line.value.SetText(() => Read(key)?.Value ?? "");
        line.icon.Picture = Resources.Load<Picture>(Icons + icon);
    }

    static (string Value, string Icon)? Read(string key) => key switch
    {
        Hours => ((Seconds / (Seconds < MostInMinutes ? Minute : Hour)).ToFormatNumberSimple(), "Elements/icon_clock"),
        "stat_plants" => ($"{Farm.OpenedPlants}", "Elements/icon_card_unlocked"),
        "stat_level" => ($"{Level}", "Elements/icon_level"),
        "stat_harvested" => (Farm.MarketCount.ToFormatNumberSimple(), "Elements/icon_sickle"),
        "stat_swipes" => (Farm.TotalSwipes.ToFormatNumberSimple(), "Elements/image_hand_point"),
        "stat_totalSeeds" => (Farm.SeedsTotal.Value.ToFormatNumberFarm(4), "Elements/icon_seeds"),
        "stat_exp" => (Count("resources.experience").ToFormatNumberSimple(), "Elements/icon_level"),
        "stat_lootBoxes" => (Count("resources.boxes").ToFormatNumberSimple(), "Shop/image_box_1"),
        "stat_totalGold" => (Farm.GoldTotal.Value.ToFormatNumberFarm(4), "Elements/icon_gold"),
        // These are not counted by anything.
        "stat_quests" => ("0", "Elements/icon_check"),
        "stat_gifts_opened" or "stat_gifts_sent" => ("0", "Elements/Gift"),
        _ => null,
    };

    static long Count(string resourceId) => (long)Farm.Resource(resourceId).Value;
}

/// <summary>A row of the statistics.</summary>
public class StatRow : Component
{
    public Label label = null!, value = null!;
    public Image icon = null!;
}
