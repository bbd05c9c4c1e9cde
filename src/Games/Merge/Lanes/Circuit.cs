namespace Vrex;

/// <summary>
/// Two rows of waves that several lanes share: ships sail to the harbour in the front one and out again in the one behind.
/// All go the same way round and keep their distance, so that none hides another.
/// </summary>
public class Circuit : Component
{
    /// <summary>From one ship's middle to the next, where the one behind all but stops.</summary>
    const float Closest = 150;

    /// <summary>Which part of its speed is left to it then.</summary>
    const float Crawl = 0.1f;

    /// <summary>Where the first ship sets out, in laps: in view, and not far from its first delivery.</summary>
    const float FirstPlace = 0.2f;

    /// <summary>The drawing layers of ships in the two rows.</summary>
    public int frontLevel, backLevel;

    /// <summary>How large they are there.</summary>
    public float frontSize = 1, backSize = 1;

    /// <summary>Show what a ship brings at each end.</summary>
    public FloatingIncomeText atSea = null!, atHarbour = null!;

    readonly List<ItemUnitSpawnMergeGames> ships = [];

    /// <returns>The middle of the widest gap, in laps.</returns>
    public float Join(ItemUnitSpawnMergeGames ship)
    {
        var place = ships.MaxBy(GapAhead) is { } last ? (last.Lap + GapAhead(last) / 2) % 1 : FirstPlace;
        ships.Add(ship);
        return place;
    }

    public void Leave(ItemUnitSpawnMergeGames ship) => ships.Remove(ship);

    /// <summary>Which part of its speed a ship may sail: all of it with its share of the lap before it, less as it closes up.</summary>
    public float SpeedFactorOf(ItemUnitSpawnMergeGames ship, float lapLength) =>
        Math.Clamp((GapAhead(ship) * lapLength - Closest) / Math.Max(lapLength / ships.Count - Closest, 1), Crawl, 1);

    /// <summary>In laps.</summary>
    float GapAhead(ItemUnitSpawnMergeGames ship)
    {
        var gap = 1f;
        foreach (var other in ships)
            if (other != ship) gap = Math.Min(gap, (other.Lap - ship.Lap + 1) % 1);
        return gap;
    }
}

/// <summary>Says for a moment how much gold a ship has just brought. The next ship's amount takes its place.</summary>
public class FloatingIncomeText : Component
{
    const float ShowTime = 1.4f, PopTime = 0.15f, FadeTime = 0.4f, Rise = 36;

    /// <summary>Few enough to fit between the ships and the edge of the window.</summary>
    const int Digits = 3;

    public Label amount = null!;
    public WidgetGroup group = null!;

    float time = ShowTime;

    public void Show(double gold)
    {
        amount.Text = "+" + Math.Round(gold).ToFormatNumber(Digits);
        time = 0;
    }

    protected override void OnFrame()
    {
        amount.Object.Active = time < ShowTime;
        if (time >= ShowTime) return;
        time += Clock.Delta;
        group.Opacity = Math.Clamp((ShowTime - time) / FadeTime, 0, 1);
        amount.Transform.Offset = new(0, Rise * Easing.Out(Math.Min(time / ShowTime, 1), 3));
        amount.Transform.LocalScale = new(float.Lerp(0.6f, 1, Math.Min(time / PopTime, 1)));
    }
}
