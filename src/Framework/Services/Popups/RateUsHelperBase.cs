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
