namespace Vrex;

/// <summary>Asks the player for a rating, on a day with at least one win.</summary>
public class RateUsHelperTarnwick : RateUsHelperBase
{
    public string dataWinDailyId = "longs.wins.daily";

    public override void Init(IPayer payer)
    {
        if (ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, dataWinDailyId) is { Value: > 0 }) base.Init(payer);
    }
}
