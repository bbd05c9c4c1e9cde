namespace Vrex;

/// <summary>What one participant of a match tells the others, and with which elements.</summary>
public enum NetEvent : byte
{
    None = 0,
    DestroyObject = 1,

    /// <summary>View id, damage, performer id, and the <see cref="ColliderType"/> as an int.</summary>
    Damage = 2,
    FracturedExplosion = 3,

    /// <summary>The phase as an int.</summary>
    GamePhase = 4,
    PlayerLoaded = 5,
    PlayersLoaded = 6,

    /// <summary>Raised with the view ids of victim and killer, delivered to the rules with their net players.</summary>
    PlayerDead = 7,
    EndBattle = 8,

    /// <summary>The net player.</summary>
    PlayerInstatiated = 9,
    StartBattle = 10,

    /// <summary>The seconds of the countdown.</summary>
    PrepareToStartBattle = 11,
    Effect = 12,

    /// <summary>View id, position, rotation.</summary>
    Respawn = 13,

    /// <summary>The view id.</summary>
    PlayerExit = 14,

    /// <summary>The seconds left.</summary>
    Timer = 15,
}

/// <summary>Carries events between the participants. One arrives as <see cref="Message.NetMessageReceive"/>: the event, then its elements.</summary>
public interface INetEventsDispatcher : IStatic
{
    /// <summary>To the others only: the caller applies the effect itself.</summary>
    void RaiseEvent(NetEvent netEvent, params object?[] elements);

    /// <summary>To all, the caller included.</summary>
    void RaiseEventAll(NetEvent netEvent, params object?[] elements);
}
