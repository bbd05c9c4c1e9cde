namespace Vrex.UI;

/// <summary>Base of windows that give a reward for an ad. If the ad fails, a notice says so.</summary>
public abstract class WindowAdOffer : WindowFarm
{
    /// <summary>Page to which the notice about a failed ad leads.</summary>
    protected virtual Page PageAfterFailure => Page.Base;

    /// <summary>Gives the reward, or shows the notice if the ad was not watched to its end.</summary>
    public void OnAdsComplete(bool watched)
    {
        if (!watched)
        {
            SendToUI(Message.RequestPage, Page.AdsError, PageAfterFailure);
            return;
        }
        Reward();
        Farm.AdsComplete();
    }

    /// <summary>Gives the player the reward for the ad.</summary>
    protected abstract void Reward();
}
