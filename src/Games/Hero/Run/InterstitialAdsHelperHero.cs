namespace Vrex.HERO;

/// <summary>Allows no ads in the first half minute of play.</summary>
public class InterstitialAdsHelperHero : InterstitialAdsHelper
{
    const float SecondsWithoutAds = 30;

    public override bool CheckAvailable() => base.CheckAvailable() && Clock.Time > SecondsWithoutAds;
}
