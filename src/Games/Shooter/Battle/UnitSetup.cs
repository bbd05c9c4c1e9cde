namespace Vrex;

/// <summary>Prepares a unit for a match, whatever kind it is. Each step keeps what the unit has already.</summary>
static class UnitSetup
{
    const string Nameless = "Player";

    /// <summary>Name that the player entered when signing in, or a default.</summary>
    public static string PlayersName =>
        ExtensionsBase.GetData<DataString>(ReferenceType.Strings, "strings.login")?.Value is { Length: > 0 } login ? login : Nameless;

    /// <summary>Names of the weapons that the player chose in the lobby.</summary>
    public static string[] BattleStack =>
    [
        .. (ShooterServices.Stack?.NormaliseStack() ?? [])
            .Select(slot => ShooterServices.Catalogue?.GetWeaponByID(slot.weaponId)?.PrefabBattle)
            .OfType<string>(),
    ];

    /// <summary>Moves a unit to a spawn point of its team. Units with consecutive places get different points.</summary>
    public static void Place(SceneObject unit, int team, int place)
    {
        if (Scene.FindComponents<Spawn>().FindAll(spawn => spawn.Team == team) is not [_, ..] points) return;
        var point = points[place % points.Count].Transform;
        (unit.Transform.Position, unit.Transform.Rotation) = (point.Position, point.Rotation);
    }

    /// <summary>Adds the components that a unit needs in a match, and returns it as a participant.</summary>
    public static INetPlayer Equip(SceneObject unit, int team, string nick, bool isMine)
    {
        var player = LocalConnector.Identify(unit, team, nick);
        unit.Get<UnitInitializer>()?.Init();
        unit.Get<IUnitController>()?.IsMine = isMine;
        unit.GetOrAdd<ColliderInfo>().Init();
        if (unit.Get<Inventory>() is { AllItems: [] } inventory) inventory.Init();
        unit.GetOrAdd<BuffInteractor>().Type = BuffInteractorType.Unit;
        unit.GetOrAdd<TeamController>().SetTeam(team);
        unit.GetBelow<IAnimatorHandler>()?.SetPlayer(player);
        var hitPoints = unit.GetOrAdd<HitPointsSystem>();
        if (hitPoints.colliderDependences.Length == 0) hitPoints.Init();
        hitPoints.Connect();
        return player;
    }

    /// <summary>Sets the unit's layer. Shows the parts that are meant only for its own player, or only for the others.</summary>
    public static void Show(SceneObject unit, bool isMine, bool isAlly)
    {
        if (unit.Get<NetObjectsDisabler>() is { } parts) parts.Init();
        else UnitLayers.SetLayer(unit, isMine ? UnitLayers.Player : isAlly ? UnitLayers.Ally : UnitLayers.Enemy);
    }

    /// <summary>Replaces the unit's weapons by those with the given names, and draws the first. A vehicle keeps its gun.</summary>
    public static void Arm(SceneObject unit, string[] weapons, string[] sidearms)
    {
        if (unit.Get<WeaponSwitcher>() is not { } hands || ActionServices.WeaponsLoader is not { } armoury) return;
        if (weapons.Length > 0) hands.Disarm();
        foreach (var name in weapons.Concat(sidearms))
        {
            if (armoury.GetWeaponByName(name)?.Create() is not { } weapon)
            {
                Log.Error($"There is no weapon \"{name}\".", unit);
                continue;
            }
            armoury.PrepareModelToSpawn(weapon);
            if (!hands.GetWeapon(weapon, dropCurrent: false)) weapon.Destroy();
        }
        hands.SetCurrent(0);
    }
}
