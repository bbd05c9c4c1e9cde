namespace Vrex.HERO;

/// <summary>Shows ads between runs, but none in the first half minute after the start.</summary>
public class InterstitialAdsHelperHero : InterstitialAdsHelper
{
    const float SecondsWithoutAds = 30;

    public override bool CheckAvailable() => base.CheckAvailable() && Clock.Time > SecondsWithoutAds;
}
