namespace Vrex;

/// <summary>
/// Something to be had for watching an ad. An amount is paid as soon as the ad begins, and may be below 0: so ads are
/// counted. Those that were watched to their end count in a resource of the same id with ".watched", if the game has one.
/// </summary>
public class ReferencePriceAds : ReferencePrice
{
    /// <summary>The wait after an ad.</summary>
    [Saved] public RequirementTimeResource requirement = new();

    [Saved] public string placementId = "";

    /// <summary>The key of the text in place of an amount.</summary>
    [Saved] public string amountText = "label_free";

    public ReferencePriceAds() { }

    public ReferencePriceAds(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string PriceType => "price.ads";

    public override string GetAmountString(IPayer payer) => amountText.Translate();

    public override bool Check(IPayer payer, long count) =>
        requirement.Check(payer) && MonoBehaviourBase.AdsManager?.AdAvailable(placementId) == true;

    /// <param name="callback">Hears whether the ad was watched, also when there was none.</param>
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
            // What the ad has brought came just now, long after the frame in which it began.
            MonoBehaviourBase.Profile?.SaveSoon();
        }
    }

    /// <summary>The ads report for themselves.</summary>
    protected override void Analitycs(IPayer payer) { }
}
