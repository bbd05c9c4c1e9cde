namespace Vrex;

/// <summary>Asks whoever has won today for a rating.</summary>
public class RateUsHelperTarnwick : RateUsHelperBase
{
    public string dataWinDailyId = "longs.wins.daily";

    public override void Init(IPayer payer)
    {
        if (ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, dataWinDailyId) is { Value: > 0 }) base.Init(payer);
    }
}
