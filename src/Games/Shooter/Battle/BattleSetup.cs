using Vrex.BOTS;

namespace Vrex;

/// <summary>
/// Fills a battle scene with two sides and starts their match. The scene says which units fight and with what; it stands
/// last there, so that services and spawn points have had their first frame.
/// </summary>
public class BattleSetup : DescribedBehaviour, ISubscriber
{
    public const int PlayersTeam = 0, OtherTeam = 1;

    /// <summary>A side's size where no mode was chosen.</summary>
    const int UsualParty = 3;

    /// <summary>The experience with which the player meets bots at their full skill: that of some eight battles.</summary>
    const float Seasoned = 2400;

    /// <summary>As many as the stack has slots.</summary>
    const int PlayersWeapons = 3;

    /// <summary>The player's unit. Without one it is that of the units loader, which brings its camera.</summary>
    public Template? unit;

    /// <summary>Takes its place in a match of one against one.</summary>
    public Template? soloUnit;

    /// <summary>Everybody else's. Without one they get <see cref="unit"/>, or else one of the loader's.</summary>
    public Template? bot;

    /// <summary>For a unit of the scene's own that has none.</summary>
    public Template? camera;

    /// <summary>The player's, the first in hand. Without any, those of the battle stack.</summary>
    public string[] weapons = [];

    /// <summary>For a player whose stack is empty, and whose unit brings no weapon.</summary>
    public string[] spareWeapons = [];

    /// <summary>Each bot draws one.</summary>
    public string[] botWeapons = [];

    /// <summary>What the player has besides, on keys of their own.</summary>
    public string[] sidearms = [];

    /// <summary>That of all bots, once the player has experience. Opponents begin with none.</summary>
    public float botSkill = 0.5f;

    /// <summary>The share of it that the player's mates begin with: enough to make up for one who stands idle, and no more, so that he decides the battle.</summary>
    public float support = 0.3f;

    /// <summary>A factor for everybody's hit points.</summary>
    public float toughness = 1;

    /// <summary>A bot takes the player's place too.</summary>
    public bool botsOnly;

    /// <summary>No bot comes at all.</summary>
    public bool noBots;

    readonly List<INetPlayer> participants = [];
    readonly List<CombatAI> brains = [];
    LocalConnector room = null!;
    int firstNick;

    /// <summary>The player's unit, once it is there.</summary>
    public SceneObject? Player { get; private set; }

    /// <summary>Whether the player fights with what he chose in the lobby.</summary>
    public bool UsesStack => weapons.Length == 0 && Player.AliveOrNull()?.Get<WeaponSwitcher>() != null;

    static IUnitsLoader? Loader => ExtensionsBase.Instance(StaticType.UnitsLoader) as IUnitsLoader;
    static IGameModeParameters? Mode => ActionServices.GameModeContainer?.CurrentGameParameters;

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.GamePhase) LetBotsFight(parameters.Int() == (int)GamePhase.Game);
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

    /// <summary>Not by the loader's <c>Create</c>, to which that of the ships answers nothing.</summary>
    static SceneObject? CreateByLoader()
    {
        if (Loader is not UnitsLoaderBase { Container.Count: > 0 and var models } loader) return null;
        var made = loader.InstantiateUnit(GameRandom.Source.Next(models), null, isMine: false)!;
        loader.PrepareUnitModelToControl(made);
        return made;
    }

    void FillSides(int party)
    {
        room.MaxPlayersCount = 2 * party;
        room.Spawner = SpawnLatecomer;
        firstNick = GameRandom.Source.Next(room.nicks.Length);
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
        // Its usual key opens the score board here.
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
        botSkill * float.Lerp(team == PlayersTeam ? support : 0, 1, Math.Min((ShooterServices.Player?.Expa ?? Seasoned) / Seasoned, 1));

    void GiveBrain(SceneObject made, float skill)
    {
        var brain = made.GetOrAdd<CombatAI>();
        brain.skill = skill;
        brain.Enabled = ActionServices.Master is LocalMaster { Phase: GamePhase.Game };
        brains.Add(brain);
    }

    int SizeOf(int team) => participants.Count(participant => participant.TeamID == team);

    /// <summary>The battle's windows are made after the level, and would miss all that was sent before their first frame.</summary>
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

    /// <summary>A player who is out can only watch, and should not have to for long.</summary>
    void MakeBotsReckless() => brains.ForEach(brain => brain.Reckless = true);

    void LetBotsFight(bool fight)
    {
        foreach (var brain in brains) brain.AliveOrNull()?.Enabled = fight;
    }
}
