namespace Vrex.UI.SPLAT;

/// <summary>Shows the result of a level and leads to the next one, sometimes after an advertisement.</summary>
public class WindowResultSplat : WindowSplat
{
    const int LevelsWithoutAds = 5;

    public Label title1 = null!, valueMoves = null!, valueTime = null!;
    public Button buttonNext = null!;

    /// <summary>Button without a function.</summary>
    public Button? buttonDouble;

    /// <summary>Advertisement shown between levels.</summary>
    public ReferencePriceAds priceNext = new();

    /// <summary>Id of the saved day of the year on which the purchase to remove advertisements was last offered.</summary>
    public string dataLastADSShowDataId = "longs.time.lastAdsShowData";

    /// <summary>Ids of two saved numbers: how many results were closed, and after how many an advertisement is shown.</summary>
    public string dataResourceResultCloseCountId = "resources.resultCloseCount", dataLongAdsOnEndBattleId = "longs.counter.adsOnEndSession";

    public void OnNextClick()
    {
        if (!IsShown) return;
        var finished = Levels.Current;
        Levels.SelectNextLevel();
        SendToUI(Message.RequestPage, Page.Base);
        if (finished > LevelsWithoutAds && !Cheats && HasAds && CountsToAd())
            InterstitialAds.Show(priceNext, _ => InterstitialAds.OfferAdRemoval(GetData<DataLong>(ReferenceType.Longs, dataLastADSShowDataId), Page.NoAds));
    }

    /// <summary>Does the same as the button for the next level.</summary>
    public override void Close(float timeout) => OnNextClick();

    protected override void Init()
    {
        base.Init();
        pressEffect.Wire(buttonNext, OnNextClick);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        NameLevel(title1, Levels.PreviousLevel);
        valueMoves.SetText(() => Moves.ToFormatNumber());
        valueTime.Text = (Levels.PreviousLevel?.Duration ?? 0).ToTime();
    }

    /// <summary>Counts this result. Returns whether an advertisement is due. If the interval is 0, none ever is, since the remainder is not a number.</summary>
    bool CountsToAd()
    {
        var count = GetData<DataResource>(ReferenceType.Resources, dataResourceResultCloseCountId)!;
        count.Increment(1);
        return count.Value % GetData<DataLong>(ReferenceType.Longs, dataLongAdsOnEndBattleId)!.Value == 0;
    }
}
