namespace Vrex;

public partial class DataSlots
{
    /// <summary>Gold earned while the game was closed and not collected yet.</summary>
    public double OfflineEarned { get; private set; }

    /// <summary>What the units on the lanes earn together.</summary>
    public double EarningInSecond => Sum(onLanes: true);

    /// <summary>What all units on the board would earn together.</summary>
    public override double EarningPerSecond => Sum(onLanes: false);

    /// <summary>Adds what the lanes have earned since they were last asked, and says how much there is to collect.</summary>
    public double GetOfflineEarningValue()
    {
        foreach (var slot in Busy) OfflineEarned += slot.GetFullEarning();
        Send();
        return OfflineEarned;
    }

    /// <summary>Collects it: once, twice for an ad, three times for gems.</summary>
    /// <returns>Whether it was paid for, or the ad has begun.</returns>
    public bool GetOfflineEarning(IPayer payer, OfflineEarningGettingType gettingType)
    {
        switch (gettingType)
        {
            case OfflineEarningGettingType.Usual:
                OfflineEarning(1);
                return true;
            case OfflineEarningGettingType.Ads:
                return Records?.offLineEarningAdsPrice.Pay(payer, watched => OfflineEarning(watched ? 2 : 0), 1) == true;
            case OfflineEarningGettingType.Gems when Records?.offLineEarningGemsPrice.Pay(payer, null, 1) == true:
                OfflineEarning(3);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Gives the player so many times what there is. Nothing given leaves it there.</summary>
    public void OfflineEarning(double koeff)
    {
        if (OfflineEarned == 0 || koeff == 0) return;
        ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, "resources.gold")?.Increment(OfflineEarned * koeff);
        OfflineEarned = 0;
        Send();
    }

    /// <summary>Asked for in every frame, so it makes no garbage.</summary>
    double Sum(bool onLanes)
    {
        var sum = 0.0;
        foreach (var item in Items)
            if (item is DataSlot slot && (slot.IsBusy || !onLanes)) sum += slot.DataUnit?.EarningPerSecond ?? 0;
        return sum;
    }
}
