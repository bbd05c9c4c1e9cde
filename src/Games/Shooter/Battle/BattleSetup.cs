using Vrex.BOTS;

namespace Vrex;

/// <summary>
/// Creates the units of both teams in a battle scene and starts their match. Must be the last object of the scene, so that
/// services and spawn points have had their first frame.
/// </summary>
public class BattleSetup : DescribedBehaviour, ISubscriber
{
    /// <summary>Numbers of the player's team and of the opponents' team.</summary>
    public const int PlayersTeam = 0, OtherTeam = 1;

    /// <summary>Players per team if no game mode was chosen.</summary>
    const int UsualParty = 3;

    /// <summary>Experience at which bots reach their full skill. A player has this much after about eight battles.</summary>
    const float Seasoned = 2400;

    /// <summary>Number of weapons that the player can carry. Equals the number of slots in the battle stack.</summary>
    const int PlayersWeapons = 3;

    /// <summary>Template of the player's unit. If null, the units loader provides the unit and its camera.</summary>
    public Template? unit;

    /// <summary>Template of the player's unit in a match of one against one. If null, <see cref="unit"/> is used.</summary>
    public Template? soloUnit;

    /// <summary>Template of all bots. If null, <see cref="unit"/> is used, or else a random model of the units loader.</summary>
    public Template? bot;

    /// <summary>Template of the camera. Created only if the scene names the player's unit, since the loader's unit brings its own camera.</summary>
    public Template? camera;

    /// <summary>Names of the player's weapons. He starts with the first in hand. If empty, he gets the weapons of his battle stack.</summary>
    public string[] weapons = [];

    /// <summary>Names of the weapons for a player whose battle stack is empty. Leave empty if the unit brings a weapon of its own.</summary>
    public string[] spareWeapons = [];

    /// <summary>Names of the weapons for bots. Each bot gets one at random.</summary>
    public string[] botWeapons = [];

    /// <summary>Names of the player's additional weapons, such as grenades. Each has a key of its own.</summary>
    public string[] sidearms = [];

    /// <summary>Skill of all bots once the player is experienced, 0 to 1. The opponents of a new player have a skill of 0.</summary>
    public float botSkill = 0.5f;

    /// <summary>
    /// Share of <see cref="botSkill"/> that the player's team mates have from the start. Enough to make up for an idle player;
    /// with more, he would no longer decide the battle.
    /// </summary>
    public float teamMateSkillShare = 0.3f;

    /// <summary>Factor for the hit points of all units.</summary>
    public float toughness = 1;

    /// <summary>Whether a bot also takes the player's place.</summary>
    public bool botsOnly;

    /// <summary>Whether the player is alone, without any bots.</summary>
    public bool noBots;

    readonly List<INetPlayer> participants = [];
    readonly List<CombatAI> brains = [];
    LocalConnector room = null!;
    int firstNick;

    /// <summary>The player's unit. Null until created, and if only bots fight.</summary>
    public SceneObject? Player { get; private set; }

    /// <summary>Whether the player fights with the weapons that he chose in the lobby.</summary>
    public bool UsesStack => weapons.Length == 0 && Player.AliveOrNull()?.Get<WeaponSwitcher>() != null;

    static IUnitsLoader? Loader => ExtensionsBase.Instance(StaticType.UnitsLoader) as IUnitsLoader;
    static IGameModeParameters? Mode => ActionServices.GameModeContainer?.CurrentGameParameters;

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.GamePhase) Enter((GamePhase)parameters.Int());
        else if (message == Message.Result && parameters.Get<ResultContext>(0) == ResultContext.PlayerDead) MakeBotsReckless();
        else if (message == Message.WeaponChase && parameters.Get<WeaponBehavior>(0) is { } weapon) weapon.Object.GetOrAdd<ShotReporter>();
    }

    protected override void OnFirstFrame()
    {
        if (ActionServices.Connector is not LocalConnector connector)
        {
            Log.Error("A battle needs \"Battle/services\" in its scene.", this);
            return;
        }
        room = connector;
        ExtensionsBase.AddSubscriber(StaticType.Master, this);
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        RaiseHideouts();
        foreach (var bystander in Scene.FindComponents<UnitInitializer>()) bystander.Init();
        FillSides(Mode?.Players ?? UsualParty);
        StartRoutine(Begin());
    }

    static void RaiseHideouts()
    {
        var markers = Scene.FindComponents<HideoutSpawner>();
        foreach (var marker in markers) marker.Reaction(Message.Spawn, []);
        if (markers.Count > 0) NavigationArea.Current?.Invalidate();
    }

    /// <summary>
    /// Creates a random unit of the units loader. Does not use the loader's <c>Create</c>, since the loader of the ships
    /// returns nothing there.
    /// </summary>
    static SceneObject? CreateByLoader()
    {
        if (Loader is not UnitsLoaderBase { Container.Count: > 0 and var models } loader) return null;
        var made = loader.InstantiateUnit(GameRandom.Generator.Next(models), null, isMine: false)!;
        loader.PrepareUnitModelToControl(made);
        return made;
    }

    void FillSides(int party)
    {
        room.MaxPlayersCount = 2 * party;
        room.Spawner = SpawnLatecomer;
        firstNick = GameRandom.Generator.Next(room.nicks.Length);
        var own = Mode?.Mode == GameMode.Solo ? soloUnit ?? unit : unit;
        if (own != null || botsOnly) Loader?.RemoveUnit();
        if (!botsOnly) BringPlayer(own);
        if (noBots) return;
        foreach (var team in (int[])[PlayersTeam, OtherTeam])
            for (var place = SizeOf(team); place < party; place++) SpawnBot(team, "");
    }

    void BringPlayer(Template? own)
    {
        if (own != null) camera?.Create();
        if ((Player = own?.Create() ?? Loader?.CurrentUnit) == null)
        {
            Log.Error("There is no unit for the player: the scene names none, and no loader has one.", this);
            return;
        }
        Enlist(Player, PlayersTeam, UnitSetup.PlayersName, isMine: true);
        Player.Get<Inventory>()?.GetSlot(ItemShopType.ItemPrimary)?.MaxSize = PlayersWeapons;
        UnitSetup.Arm(Player, weapons.Length > 0 ? weapons : UnitSetup.BattleStack is [_, ..] stack ? stack : spareWeapons, sidearms);
        foreach (var weapon in Player.GetAllBelow<WeaponBehavior>(evenInactive: true)) weapon.Object.GetOrAdd<ShotReporter>();
        if (ActionServices.CameraSwitcher is { } cameras) Player.Get<HitPointsSystem>()?.AddSubscriber(cameras);
        Player.GetOrAdd<DistanceCalculator>();
        // The key for changing the stance opens the score board here.
        Player.GetBelow<SteeredAnimatorHandler>()?.stanceKey = ButtonKey.None;
        MainCamera?.SetTarget(Player.Transform);
        if (own != null) SendToUI(Message.RequestPage, Page.Battle);
    }

    SceneObject? SpawnBot(int team, string weapon)
    {
        if (((bot ?? unit)?.Create() ?? CreateByLoader()) is not { } made)
        {
            Log.Error("There is no unit for a bot: the scene names none, and no loader has one.", this);
            return null;
        }
        var nick = room.nicks.Length > 0 ? room.nicks[(firstNick + participants.Count) % room.nicks.Length] : "";
        Enlist(made, team, nick, isMine: false);
        UnitSetup.Arm(made, (weapon == "" ? botWeapons.RandomElement() : weapon) is { } name ? [name] : [], []);
        return made;
    }

    SceneObject? SpawnLatecomer(int team, string weapon)
    {
        var made = SpawnBot(team, weapon);
        if (made != null) room.Join(participants[^1]);
        return made;
    }

    void Enlist(SceneObject made, int team, string nick, bool isMine)
    {
        UnitSetup.Place(made, team, SizeOf(team));
        participants.Add(UnitSetup.Equip(made, team, nick, isMine));
        var health = made.Get<HitPointsSystem>()!.HitPoints;
        health.current = health.max *= toughness;
        if (!isMine) GiveBrain(made, SkillOf(team));
        UnitSetup.Show(made, isMine, isAlly: team == PlayersTeam);
    }

    float SkillOf(int team) =>
        botSkill * float.Lerp(team == PlayersTeam ? teamMateSkillShare : 0, 1, Math.Min((ShooterServices.Player?.Expa ?? Seasoned) / Seasoned, 1));

    void GiveBrain(SceneObject made, float skill)
    {
        var brain = made.GetOrAdd<CombatAI>();
        brain.skill = skill;
        brain.Enabled = ActionServices.Master is LocalMaster { Phase: GamePhase.Game };
        brains.Add(brain);
    }

    int SizeOf(int team) => participants.Count(participant => participant.TeamID == team);

    /// <summary>
    /// Lets all units join the match. Waits until the end of the frame, since the battle's windows are created after the level
    /// and would miss earlier messages.
    /// </summary>
    IEnumerator<Wait> Begin()
    {
        yield return Wait.FrameEnd;
        foreach (var participant in participants) room.Join(participant);
        if (Player.AliveOrNull() is not { } player) yield break;
        if (player.Get<IUnitController>() is { } controller && ActionServices.GameManager is { } manager && manager.Current != controller) manager.SetCurrent(controller);
        player.Get<HitPointsSystem>()?.ShowHitPoints();
        player.GetOrAdd<WeaponStackSync>();
        foreach (var weapon in player.GetAllBelow<WeaponBehavior>()) weapon.SendMagazine();
    }

    /// <summary>Makes the bots seek the fight once the player is defeated, so that he need not watch for long.</summary>
    void MakeBotsReckless() => brains.ForEach(brain => brain.Reckless = true);

    /// <summary>Lets the bots fight only during the match. At its end the player's triggers are released, as he may still hold one.</summary>
    void Enter(GamePhase phase)
    {
        foreach (var brain in brains) brain.AliveOrNull()?.Enabled = phase == GamePhase.Game;
        if (phase != GamePhase.Result) return;
        foreach (var weapon in Player.AliveOrNull()?.GetAllBelow<WeaponBehavior>() ?? []) weapon.Enabled = false;
    }
}
