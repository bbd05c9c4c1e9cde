namespace Vrex;

/// <summary>Asks the player to rate the game, with a pause between requests. Each game decides when to call it.</summary>
public abstract class RateUsHelperBase
{
    /// <summary>Priority among waiting pop-ups. Higher than most.</summary>
    const int Priority = 9;

    /// <summary>Id of the saved switch that is on once the player has rated.</summary>
    public string rateUsKey = "bools.rateUs";

    /// <summary>Shortest time between two requests.</summary>
    public RequirementTimeResource refRateUsTime = new();

    /// <summary>Opens the rating window, unless the player has rated or was asked recently. Call after something good has happened.</summary>
    public virtual void Init(IPayer payer)
    {
        if (ExtensionsBase.GetData<DataBool>(ReferenceType.Bools, rateUsKey) is not { Value: false } || !refRateUsTime.Check(payer)) return;
        MonoBehaviourBase.EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, true, Priority, Page.RateUs);
        refRateUsTime.Update(payer);
    }
}
