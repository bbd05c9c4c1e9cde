namespace Vrex.TRAFFIC;

/// <summary>A vehicle of the garage. Its icon is the vehicle's model.</summary>
public class ReferenceUnitTraffic : ReferenceSelectableObject, ILoadListener
{
    const string LockedColor = "#5d6a96";

    public ReferenceColorsTraffic Colors { get; set; } = new();
    [Saved] public PageUnlock Page { get; set; }

    /// <summary>Number of videos that unlock the vehicle, if its page is <see cref="PageUnlock.Ads"/>.</summary>
    public long countAds = 4;

    public ReferenceUnitTraffic() => type = ReferenceType.Units;

    public long AdsCount => countAds;

    /// <summary>Returns the vehicle's picture in a colour such as "#ffc423", or its silhouette for the type "lock".</summary>
    public override string GetIcon(string? type, string? quality) => type == "lock" ? $"{icon}:{LockedColor}:{LockedColor}" : $"{icon}:{type}:inked";

    public void OnLoaded()
    {
        if (name == "") name = id + ".name";
    }
}

/// <summary>All vehicles and their prices.</summary>
public class ReferenceUnitsTraffic : ReferenceList<ReferenceUnitTraffic>
{
    /// <summary>Price of the next vehicle that is bought.</summary>
    public ReferencePriceGeometryProgression price = new();

    /// <summary>Prices paid by watching videos: for a colour, and for one step towards unlocking a vehicle.</summary>
    public ReferencePriceAds priceColor = new(), priceAds = new();

    public IPrice Price => price;
    public IPrice PriceColor => priceColor;
    public IPrice PriceAds => priceAds;
}

/// <summary>How a vehicle is unlocked: by buying a random one for money, or by watching a number of videos.</summary>
public enum PageUnlock { Buy = 0, Ads = 1 }

/// <summary>A colour of a vehicle.</summary>
public class ReferenceColorTraffic : ReferenceSelectableObject, ILoadListener
{
    public Color color = Color.White;

    /// <summary>Material of the vehicle in this colour. If null, a plain one is created.</summary>
    public Material? material;

    public ReferenceColorTraffic() => type = ReferenceType.Colors;

    [Saved] public Color Color => color;
    [Saved] public Material Material => material ??= new() { Color = color };

    public void OnLoaded()
    {
        if (name == "") name = id + ".name";
    }
}

/// <summary>The colours of a vehicle.</summary>
public class ReferenceColorsTraffic : ReferenceList<ReferenceColorTraffic>;
