namespace Vrex;

/// <summary>The referee of a match: hit points, shells, interactives and statistics listen to it.</summary>
public interface IMaster : IStatic
{
    /// <summary>Whether a side can hurt itself.</summary>
    bool TeamDamage { get; }

    /// <summary>The side of the player at this screen.</summary>
    int Team { get; }

    /// <summary>Whether a hit by one side on the other counts now.</summary>
    bool CanDamage(int attackerTeam, int victimTeam);
    PlayerScore GetScore(INetPlayer player);
    INetPlayer? GetPlayerByOwnerID(int id);
    void Damage(int performer, int target, float damage, ColliderType colliderType);
    void RemoveHPSystem(IHitPointsSystem system);
}

/// <summary>One player's line on the score board.</summary>
public readonly record struct PlayerScore(int Frags, int Deaths, int Respawns);

/// <summary>The room in which a match is played. <see cref="Message.Disconnect"/> makes it leave.</summary>
public interface IConnector : IStatic
{
    /// <summary>Whether this participant runs the phases and the clock.</summary>
    bool IsMaster { get; }
    int PlayersCount { get; }
    int MaxPlayersCount { get; }

    /// <summary>Starts the match if enough players have come.</summary>
    void CheckOnStart();
    SceneObject? SpawnWithTeam(int team, string weaponId);
}

/// <summary>What all participants know of one unit.</summary>
public interface ISync
{
    /// <summary>This participant simulates it.</summary>
    bool IsLocal { get; }

    /// <summary>The player at this screen controls it.</summary>
    bool IsMine { get; }

    /// <summary>The same on every participant.</summary>
    int ViewID { get; }
    string NickName { get; }
    int Team { get; }
}

/// <summary>A player: on each unit for things that kill by a touch, and as a service for the one at this screen.</summary>
public interface IPlayerData
{
    WeaponName Weapon { get; }

    void Suicide();
}

/// <summary>The weapon that a result names.</summary>
public enum WeaponName { Pistol = 0, Rifle = 1, Shotgun = 2 }

/// <summary>Knows the sides of a match.</summary>
public interface ITeamManager : IStatic
{
    Color GetColor(int team);
}
