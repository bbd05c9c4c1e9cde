namespace Vrex.UI;

/// <summary>A window that gives something for an ad.</summary>
public abstract class WindowAdOffer : WindowFarm
{
    public void OnAdsComplete(bool watched)
    {
        if (!watched)
        {
            Request(Page.AdsError);
            return;
        }
        Reward();
        Farm.AdsComplete();
    }

    protected abstract void Reward();
}
