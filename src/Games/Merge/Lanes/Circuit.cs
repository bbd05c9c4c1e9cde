namespace Vrex;

/// <summary>
/// A round course at sea that several lanes share. Ships sail to the harbour in the front row of waves and out again in the back row. All
/// sail the same way round and keep their distance, so that none hides another.
/// </summary>
public class Circuit : Component
{
    /// <summary>Distance between the centres of two ships at which the rear one slows to a crawl, in layout units.</summary>
    const float Closest = 150;

    /// <summary>The same distance on a crowded course, as a share of what each ship has if all keep equal distances.</summary>
    const float ClosestOfShare = 0.8f;

    /// <summary>Lowest speed of a ship behind another, as a share of its own speed.</summary>
    const float Crawl = 0.1f;

    /// <summary>Length of course for each ship, in layout units, below which ships are drawn smaller.</summary>
    const float Roomy = 260;

    /// <summary>Smallest scale of ships on a crowded course.</summary>
    const float SmallestShip = 0.8f;

    /// <summary>Start of the first ship, as a share of the lap. There it is in view and soon delivers its first gold.</summary>
    const float FirstPlace = 0.2f;

    /// <summary>Drawing layers of ships in the front row and in the back row.</summary>
    public int frontLevel, backLevel;

    /// <summary>Scales of ships in the front row and in the back row.</summary>
    public float frontSize = 1, backSize = 1;

    /// <summary>Texts for the gold that a ship earns at the sea end and at the harbour end.</summary>
    public FloatingIncomeText atSea = null!, atHarbour = null!;

    readonly List<ItemUnitSpawnMergeGames> ships = [];

    /// <summary>Adds a ship to the course.</summary>
    /// <returns>Its start in the middle of the widest gap, as a share of the lap.</returns>
    public float Join(ItemUnitSpawnMergeGames ship)
    {
        var place = ships.MaxBy(GapAhead) is { } last ? (last.Lap + GapAhead(last) / 2) % 1 : FirstPlace;
        ships.Add(ship);
        return place;
    }

    public void Leave(ItemUnitSpawnMergeGames ship) => ships.Remove(ship);

    /// <summary>Returns the share of its speed that a ship may sail, from 0.1 to 1. It falls as the ship closes up to the one ahead.</summary>
    public float SpeedFactorOf(ItemUnitSpawnMergeGames ship, float lapLength)
    {
        var share = lapLength / ships.Count;
        var closest = Math.Min(Closest, ClosestOfShare * share);
        return Math.Clamp((GapAhead(ship) * lapLength - closest) / (share - closest), Crawl, 1);
    }

    /// <summary>Returns the scale of the ships. Many ships on a short course, as in a window of 3:2, are smaller and so don't cover each other.</summary>
    public float ShipScale(float lapLength) => Math.Clamp(lapLength / ships.Count / Roomy, SmallestShip, 1);

    /// <summary>Returns the distance to the next ship ahead, as a share of the lap.</summary>
    float GapAhead(ItemUnitSpawnMergeGames ship)
    {
        var gap = 1f;
        foreach (var other in ships)
            if (other != ship) gap = Math.Min(gap, (other.Lap - ship.Lap + 1) % 1);
        return gap;
    }
}

/// <summary>Shows for a moment how much gold a ship has just earned. A new amount replaces the previous one.</summary>
public class FloatingIncomeText : Component
{
    /// <summary>Seconds for which the text is shown.</summary>
    const float ShowTime = 1.4f;

    /// <summary>Seconds in which the text grows to its full size.</summary>
    const float PopTime = 0.15f;

    /// <summary>Seconds in which the text fades at the end.</summary>
    const float FadeTime = 0.4f;

    /// <summary>Distance that the text rises, in layout units.</summary>
    const float Rise = 36;

    /// <summary>Digits shown at most, so that the text fits between the ships and the edge of the window.</summary>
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
