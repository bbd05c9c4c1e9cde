namespace Vrex.TRAFFIC;

/// <summary>A vehicle of the garage. Its icon is the path of a model in its colour.</summary>
public class ReferenceUnitTraffic : ReferenceSelectableObject, ILoadListener
{
    const string LockedColor = "#5d6a96";

    public ReferenceColorsTraffic Colors { get; set; } = new();
    [Saved] public PageUnlock Page { get; set; }

    /// <summary>The videos that unlock one of the page <see cref="PageUnlock.Ads"/>.</summary>
    public long countAds = 4;

    public ReferenceUnitTraffic() => type = ReferenceType.Units;

    public long AdsCount => countAds;

    /// <summary>The form "lock" is its silhouette.</summary>
    public override string GetIcon(string? type, string? quality) => type == "lock" ? $"{icon}:{LockedColor}" : $"{icon}:inked";

    public void OnLoaded()
    {
        if (name == "") name = id + ".name";
    }
}

/// <summary>All vehicles, and what they cost.</summary>
public class ReferenceUnitsTraffic : ReferenceList<ReferenceUnitTraffic>
{
    /// <summary>Of the next one that is bought.</summary>
    public ReferencePriceGeometryProgression price = new();

    /// <summary>Of a colour, and of one step towards a vehicle for videos.</summary>
    public ReferencePriceAds priceColor = new(), priceAds = new();

    public IPrice Price => price;
    public IPrice PriceColor => priceColor;
    public IPrice PriceAds => priceAds;
}

/// <summary>How a vehicle is unlocked: drawn by lot for money, or for a number of videos.</summary>
public enum PageUnlock { Buy = 0, Ads = 1 }

/// <summary>One paint of one vehicle.</summary>
public class ReferenceColorTraffic : ReferenceSelectableObject, ILoadListener
{
    public Color color = Color.White;

    /// <summary>A plain coat of that colour, if nothing is said.</summary>
    public Material? material;

    public ReferenceColorTraffic() => type = ReferenceType.Colors;

    [Saved] public Color Color => color;
    [Saved] public Material Material => material ??= new() { Color = color };

    public void OnLoaded()
    {
        if (name == "") name = id + ".name";
    }
}

/// <summary>The paints of one vehicle.</summary>
public class ReferenceColorsTraffic : ReferenceList<ReferenceColorTraffic>;
