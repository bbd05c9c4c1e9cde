namespace Vrex;

/// <summary>The network behind an ad placement.</summary>
public enum AdsLogicType
{
    None = 0,
    Unity = 1,
    Admob = 2,
    Facebook = 3,
    IronSource = 4,
    AppLovin = 5,
    House = 6,
}
