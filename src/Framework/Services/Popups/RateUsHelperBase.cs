namespace Vrex;

/// <summary>Asks the player to rate the game, at a good moment, and not again for a while. Each game says what a good moment is.</summary>
public abstract class RateUsHelperBase
{
    /// <summary>Among waiting popups the question comes early.</summary>
    const int Priority = 9;

    /// <summary>The switch that is on once the player has rated.</summary>
    public string rateUsKey = "bools.rateUs";

    /// <summary>The time from one question to the next.</summary>
    public RequirementTimeResource refRateUsTime = new();

    /// <summary>Call it when something good has happened.</summary>
    public virtual void Init(IPayer payer)
    {
        if (ExtensionsBase.GetData<DataBool>(ReferenceType.Bools, rateUsKey) is not { Value: false } || !refRateUsTime.Check(payer)) return;
        MonoBehaviourBase.EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, true, Priority, Page.RateUs);
        refRateUsTime.Update(payer);
    }
}

/// <summary>Asks players of the taxi game at every fifth level, once they have come far.</summary>
public class RateUsHelperPomberly : RateUsHelperBase
{
    const int FirstLevel = 20, Interval = 5;

    public override void Init(IPayer payer)
    {
        if (ExtensionsBase.GetDatas<DataLevels>(ReferenceType.Scenes) is { Current: >= FirstLevel and var level } && level % Interval == 0) base.Init(payer);
    }
}

/// <summary>Asks players of the crowd game who have won today.</summary>
public class RateUsHelperTarnwick : RateUsHelperBase
{
    public string dataWinDailyId = "longs.wins.daily";

    public override void Init(IPayer payer)
    {
        if (ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, dataWinDailyId) is { Value: > 0 }) base.Init(payer);
    }
}
