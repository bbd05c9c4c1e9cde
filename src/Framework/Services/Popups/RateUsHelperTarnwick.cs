namespace Vrex;

/// <summary>Asks players of the crowd game who have won today.</summary>
public class RateUsHelperTarnwick : RateUsHelperBase
{
    public string dataWinDailyId = "longs.wins.daily";

    public override void Init(IPayer payer)
    {
        if (ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, dataWinDailyId) is { Value: > 0 }) base.Init(payer);
    }
}
