using System.Globalization;

namespace Vrex.UI.SPLAT;

/// <summary>Tells how a level went, and leads to the next: now and then past an advert.</summary>
public class WindowResultSplat : WindowSplat
{
    const int LevelsWithoutAds = 5;

    public Label title1 = null!, valueMoves = null!, valueTime = null!;
    public Button buttonNext = null!;

    /// <summary>It has nothing to do.</summary>
    public Button? buttonDouble;
    public ReferencePriceAds priceNext = new();

    /// <summary>Keeps the day of the year on which a game without adverts was last offered.</summary>
    public string dataLastADSShowDataId = "longs.time.lastAdsShowData";

    /// <summary>Keep how many results were left that could have brought an advert, and every how many of them do.</summary>
    public string dataResourceResultCloseCountId = "resources.resultCloseCount", dataLongAdsOnEndBattleId = "longs.counter.adsOnEndSession";

    public void OnNextClick()
    {
        if (!IsShown) return;
        var finished = Levels.Current;
        Levels.SelectNextLevel();
        Request(Page.Base);
        if (finished > LevelsWithoutAds && !Cheats && HasAds && CountsToAd())
            InterstitialAds.Show(priceNext, _ => InterstitialAds.OfferAdRemoval(GetData<DataLong>(ReferenceType.Longs, dataLastADSShowDataId), Page.NoAds));
    }

    /// <summary>Escape is the same as the button.</summary>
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
        valueMoves.Text = Moves.ToString(CultureInfo.InvariantCulture);
        valueTime.Text = (Levels.PreviousLevel?.Duration ?? 0).ToTime();
    }

    /// <summary>Of every 0 results none does: the remainder is not a number then.</summary>
    bool CountsToAd()
    {
        var count = GetData<DataResource>(ReferenceType.Resources, dataResourceResultCloseCountId)!;
        count.Increment(1);
        return count.Value % GetData<DataLong>(ReferenceType.Longs, dataLongAdsOnEndBattleId)!.Value == 0;
    }
}
