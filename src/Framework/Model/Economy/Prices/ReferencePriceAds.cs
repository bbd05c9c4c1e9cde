namespace Vrex;

/// <summary>
/// Price that is paid by watching an ad. An amount is taken when the ad starts; a negative amount counts the ads. Ads that
/// were watched to the end also count in the resource with the same id plus ".watched", if there is one.
/// </summary>
public class ReferencePriceAds : ReferencePrice
{
    /// <summary>Waiting time after an ad.</summary>
    [Saved] public RequirementTimeResource requirement = new();

    /// <summary>Name of the ad placement in the ad network.</summary>
    [Saved] public string placementId = "";

    /// <summary>Text key shown instead of an amount.</summary>
    [Saved] public string amountText = "label_free";

    public ReferencePriceAds() { }

    public ReferencePriceAds(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string PriceType => "price.ads";

    public override string GetAmountString(IPayer payer) => amountText.Translate();

    public override bool Check(IPayer payer, long count) =>
        requirement.Check(payer) && MonoBehaviourBase.AdsManager?.AdAvailable(placementId) == true;

    /// <param name="callback">Called with whether the ad was watched to the end; with false if there was no ad.</param>
    public override bool Pay(IPayer payer, Action<bool>? callback, long count)
    {
        var begun = base.Pay(payer, callback, count);
        if (!begun) callback?.Invoke(false);
        return begun;
    }

    public override void Do(IPayer payer, Action<bool>? callback, long count)
    {
        requirement.Update(payer);
        MonoBehaviourBase.AdsManager?.ShowAds(placementId, OnEnded);
        if (ResourceId != "") base.Do(payer, null, 1);

        void OnEnded(bool watched)
        {
            if (watched) (payer.GetDatas<DataCollection>(ReferenceType.Resources)?.Dictionary.GetValueOrDefault(ResourceId + ".watched") as DataResource)?.Increment(1);
            callback?.Invoke(watched);
            // The ad ended long after the frame in which it started, so its result needs another save.
            MonoBehaviourBase.Profile?.SaveSoon();
        }
    }

    /// <summary>Does nothing: the ad service sends its own reports.</summary>
    protected override void Analitycs(IPayer payer) { }
}
