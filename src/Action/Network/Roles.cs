namespace Vrex;

/// <summary>Referee of a match. Hit points, projectiles, interactives and statistics listen to it.</summary>
public interface IMaster : IStatic
{
    /// <summary>Whether players can hurt members of their own team.</summary>
    bool TeamDamage { get; }

    /// <summary>Team of the player on this computer.</summary>
    int Team { get; }

    /// <summary>Whether a hit by one team on another counts now.</summary>
    bool CanDamage(int attackerTeam, int victimTeam);

    /// <summary>Returns the player's frags, deaths and respawns; all 0 for an unknown player.</summary>
    PlayerScore GetScore(INetPlayer player);

    /// <summary>Returns the unit with this network id; null if there is none.</summary>
    INetPlayer? GetPlayerByOwnerID(int id);

    /// <summary>Damages a unit. Both units are given by their network ids.</summary>
    void Damage(int performer, int target, float damage, ColliderType colliderType);

    /// <summary>Stops listening to the hit points of a unit.</summary>
    void RemoveHPSystem(IHitPointsSystem system);
}

/// <summary>One player's line on the score board.</summary>
public readonly record struct PlayerScore(int Frags, int Deaths, int Respawns);

/// <summary>Connection to a match. <see cref="Message.Disconnect"/> makes it leave.</summary>
public interface IConnector : IStatic
{
    /// <summary>Whether this computer runs the phases and the clock of the match.</summary>
    bool IsMaster { get; }
    int PlayersCount { get; }
    int MaxPlayersCount { get; }

    /// <summary>Starts the countdown of the match if enough players have joined.</summary>
    void CheckOnStart();

    /// <summary>Creates a bot of this team, and lets it join; null if the scene can't create bots.</summary>
    SceneObject? SpawnWithTeam(int team, string weaponId);
}

/// <summary>State of one unit that all participants of a match share.</summary>
public interface ISync
{
    /// <summary>Whether this computer simulates the unit.</summary>
    bool IsLocal { get; }

    /// <summary>Whether the player on this computer controls the unit.</summary>
    bool IsMine { get; }

    /// <summary>Network id of the unit, the same for all participants.</summary>
    int ViewID { get; }
    string NickName { get; }
    int Team { get; }
}

/// <summary>Data of a player. Each unit has its own, for things that kill by a touch. The registered service is that of the player on this computer.</summary>
public interface IPlayerData
{
    WeaponName Weapon { get; }

    /// <summary>Kills the player's unit, with nobody credited for it.</summary>
    void Suicide();
}

/// <summary>Kind of weapon that the result of a match shows.</summary>
public enum WeaponName { Pistol = 0, Rifle = 1, Shotgun = 2 }

/// <summary>Knows the colours of the teams in a match.</summary>
public interface ITeamManager : IStatic
{
    Color GetColor(int team);
}
