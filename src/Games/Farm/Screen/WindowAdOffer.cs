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
        ProfileFarm.SaveSoon();
    }

    protected abstract void Reward();
}

/// <summary>Says that an ad did not come, or was not watched to its end.</summary>
public class WindowAdsError : Window
{
    public Button btnAction = null!;

    protected override void Init() => btnAction.Clicked.Add(() => DataFarm.Tell(Message.RequestPage, Page.Base));
}
