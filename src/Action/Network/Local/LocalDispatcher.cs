namespace Vrex;

/// <summary>Delivers the events of a match whose participants are all on this computer, and so share one world.</summary>
public class LocalDispatcher : StaticBehaviour, INetEventsDispatcher
{
    public override StaticType StaticType => StaticType.NetEventsDispatcher;

    /// <summary>Does nothing. The others share this world, in which the caller has already applied the event.</summary>
    public void RaiseEvent(NetEvent netEvent, params object?[] elements) { }

    /// <summary>Sends an event to all receivers. The master gets it last, after the rules have handled it.</summary>
    public void RaiseEventAll(NetEvent netEvent, params object?[] elements)
    {
        if (netEvent == NetEvent.PlayerDead)
        {
            if (PlayerOf(elements.Int()) is not { } victim) return;
            elements = [victim, KillerOf(victim, elements.Get<int>(1))];
        }
        object?[] parameters = [netEvent, .. elements];
        Event(Message.NetMessageReceive, parameters);
        ExtensionsBase.Reaction(StaticType.Master, Message.NetMessageReceive, parameters);
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.DestroyObjectRequest) Event(Message.DestroyObjectReceive, parameters);
        else if (message == Message.FracturedRequest) Event(Message.FracturedReceive, parameters);
    }

    static INetPlayer? PlayerOf(int viewId) =>
        ActionServices.Master?.GetPlayerByOwnerID(viewId) is { Sync: LocalSync { isPlayer: true } } player ? player : null;

    /// <summary>Returns the killer; null if there is none, or if the victim caused its own death.</summary>
    static INetPlayer? KillerOf(INetPlayer victim, int viewId) => PlayerOf(viewId) is { } killer && killer != victim ? killer : null;
}
