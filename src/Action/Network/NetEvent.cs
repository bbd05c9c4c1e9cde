namespace Vrex;

/// <summary>Events that the participants of a match send each other. The comment of a member lists its parameters.</summary>
public enum NetEvent : byte
{
    None = 0,
    DestroyObject = 1,

    /// <summary>Damage to a unit: network id of the unit, damage, id of the attacker, and the <see cref="ColliderType"/> as an int.</summary>
    Damage = 2,
    FracturedExplosion = 3,

    /// <summary>A new phase of the match: the phase as an int.</summary>
    GamePhase = 4,
    PlayerLoaded = 5,
    PlayersLoaded = 6,

    /// <summary>Death of a player. Raised with the network ids of victim and killer, but delivered with their net players.</summary>
    PlayerDead = 7,
    EndBattle = 8,

    /// <summary>A player has entered the match: the net player.</summary>
    PlayerInstatiated = 9,
    StartBattle = 10,

    /// <summary>Countdown to the start of the battle: the seconds left.</summary>
    PrepareToStartBattle = 11,
    Effect = 12,

    /// <summary>Respawn of a unit: its network id, position and rotation.</summary>
    Respawn = 13,

    /// <summary>A player has left: the network id.</summary>
    PlayerExit = 14,

    /// <summary>Clock of the current phase: the seconds left.</summary>
    Timer = 15,
}

/// <summary>Sends events between the participants of a match. They arrive as <see cref="Message.NetMessageReceive"/>: the event, then its parameters.</summary>
public interface INetEventsDispatcher : IStatic
{
    /// <summary>Sends an event to all other participants. The caller applies the effect itself.</summary>
    void RaiseEvent(NetEvent netEvent, params object?[] elements);

    /// <summary>Sends an event to all participants, the caller included.</summary>
    void RaiseEventAll(NetEvent netEvent, params object?[] elements);
}
