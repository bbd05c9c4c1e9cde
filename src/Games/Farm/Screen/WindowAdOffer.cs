namespace Vrex.UI;

/// <summary>A window that gives something for an ad. When an ad fails, the notice about that leads back to the offer.</summary>
public abstract class WindowAdOffer : WindowFarm
{
    public void OnAdsComplete(bool watched)
    {
        if (!watched)
        {
            Request(Page.AdsError, pages[0]);
            return;
        }
        Reward();
        Farm.AdsComplete();
    }

    protected abstract void Reward();
}
