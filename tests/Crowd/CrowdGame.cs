namespace Crowd.Tests;

/// <summary>Runs the crowd game with its town and all windows. Starts in the hangar, without a special day unless a test names one.</summary>
public sealed class CrowdGame : RunningGame
{
    /// <summary>Centre of the town's main square.</summary>
    public static readonly Vector3 Centre = new(300, 0, 300);

    /// <summary>Point on the long street by the wall. The street is free for many metres in both directions of the z axis.</summary>
    public static readonly Vector3 Street = Centre + new Vector3(-110, 0, 0);

    const int FewFollowers = 5;

    readonly bool isNew;

    /// <param name="day">Id of the current special day without its prefix "events.", or null for none.</param>
    /// <param name="isNew">Whether the player is new. If not, the player has a few followers and no beginner matches.</param>
    public CrowdGame(string? day = null, bool isNew = false) : base("crowd")
    {
        this.isNew = isNew;
        Start(Play.Begin);
        SetDay(day);
        if (!isNew) Long("peoples").Set(FewFollowers);
        Get<DataBool>(ReferenceType.Bools, "bools.privacyPolicy").Set(true);
        // The calendar counts as opened today. Otherwise it would open first. CurrentTime() follows SetDay only in the next frame.
        Play.Frames(1);
        Resource("time.daily").Set(ExtensionsBase.CurrentTime());
        Tell(Message.PrivatePolicyAgreed);
        Play.Wait(0.5);
    }

    public GameManagerCrowd Manager => (GameManagerCrowd)ActionServices.GameManager!;
    public AIDispatcherSingle Dispatcher => (AIDispatcherSingle)ActionServices.AIDispacther!;
    public BotDifficulty Difficulty => Dispatcher.Get<BotDifficulty>()!;
    public DataUnitsCrowd Skins => MonoBehaviourGangs.DataUnits!;
    public DataEffectsCrowd Effects => MonoBehaviourGangs.DataEffects!;
    public DataGameEvents SpecialDays => ExtensionsBase.GetDatas<DataGameEvents>(ReferenceType.GameEvents)!;
    public DataResource Coins => Resource("gold");

    /// <summary>The player's crowd during a match.</summary>
    public PlayerCrowd Mine => Manager.GetPlayers().Single(crowd => crowd.IsMine);

    public DataLong Long(string id) => Get<DataLong>(ReferenceType.Longs, "longs." + id);
    public DataUnitCrowd Skin(string name) => Get<DataUnitCrowd>(ReferenceType.Units, "units." + name);
    public DataEffectCrowd Effect(string name) => Get<DataEffectCrowd>(ReferenceType.Effects, "effects." + name);

    /// <summary>Starts a special day now. If the name is null, the last special day is over and the next one is far away.</summary>
    public void SetDay(string? name)
    {
        foreach (var other in SpecialDays.Items) other.Reset();
        var day = SpecialDays.Current = Get<DataGameEvent>(ReferenceType.GameEvents, "events." + (name ?? "dayOfForce"));
        if (name != null) day.Start();
        day.SetInformed(true);
        SpecialDays.Reference!.delay = name == null ? double.MaxValue : SpecialDays.Reference.delay;
    }

    /// <summary>Starts a match and returns the player's crowd.</summary>
    public PlayerCrowd StartMatch()
    {
        Tell(Message.ToBattle);
        Play.Until(() => Dispatcher.Started);
        return Mine;
    }

    /// <summary>Starts a match without bots, strollers, pick-ups and statuettes, and returns the player's crowd. Its initial shield is off.</summary>
    public PlayerCrowd StartEmptyMatch(int seconds = 120)
    {
        Manager.Timer.timer = seconds;
        Manager.Statuettes.giftsCount = Clamper.Zero;
        Manager.bonusesController!.bonusesMax = 0;
        (Dispatcher.botsCount, Dispatcher.maxNeutralsCount) = (0, Clamper.Zero);
        return Unshielded(StartMatch());
    }

    /// <summary>Ends the match if it is running, takes the reward and returns to the hangar.</summary>
    /// <returns>The pages that were open on the way.</returns>
    public List<Page> CollectAndLeave()
    {
        if (CurrentPage is not (Page.Result or Page.Respawn)) Tell(Message.RequestPage, Page.Respawn, Mine);
        return ClosePopups();
    }

    /// <summary>Closes windows and ads with Escape until only the hangar is open.</summary>
    /// <returns>The pages that were closed.</returns>
    public List<Page> ClosePopups()
    {
        List<Page> seen = [];
        for (Play.Wait(0.5); CurrentPage != Page.Base || FullScreenCover.IsShown; Play.Wait(0.5))
        {
            if (!FullScreenCover.IsShown) seen.Add(CurrentPage);
            Assert.True(seen.Count < 20, $"{CurrentPage} can't be left.");
            Play.Strike(Key.Escape);
        }
        return seen;
    }

    /// <summary>Adds a bot's crowd that stands still and has no shield.</summary>
    public PlayerCrowd AddBot(int team, int count, Vector3 place)
    {
        var leader = Dispatcher.InstantiateBot(team, Skins.Neutral, place)!;
        (leader.Brain!.Enabled, leader.Player!.Nick) = (false, $"Bot {team}");
        Play.Frames(1);
        Grow(leader.Player, count);
        return Unshielded(leader.Player);
    }

    /// <summary>Adds a person without a crowd.</summary>
    public ColliderInfoCrowd AddStroller(Vector3 place) => Dispatcher.InstantiateBot(Spawn.NoTeam, Skins.Neutral, place)!;

    /// <summary>Adds followers at their places in the formation until the crowd has this many people.</summary>
    public void Grow(PlayerCrowd crowd, int count)
    {
        while (crowd.Count < count)
        {
            var unit = AddStroller(crowd.Transform.Position);
            unit.PlaceAt(crowd.Recruiter.SetMine(unit, attack: false)!.Position);
        }
    }

    /// <summary>Moves a leader to a position at once, and the followers to their places in the formation.</summary>
    public static void Move(PlayerCrowd crowd, Vector3 place)
    {
        crowd.ColliderInfo.PlaceAt(place);
        foreach (var follower in crowd.Followers) ((ColliderInfoCrowd)follower.ColliderInfo!).PlaceAt(follower.MainTarget!.Position);
    }

    /// <summary>Makes a crowd take all followers of a smaller one, and then defeat its leader.</summary>
    public static void Defeat(PlayerCrowd hunter, PlayerCrowd prey)
    {
        foreach (var follower in prey.Followers.ToArray()) hunter.Recruiter.SetMine((ColliderInfoCrowd)follower.ColliderInfo!, attack: true);
        hunter.Recruiter.SetMine(prey.ColliderInfo, attack: true);
    }

    /// <summary>Opens the first scene. The town gets as many people as on the fastest device, whatever device runs the test.</summary>
    protected override void Open()
    {
        base.Open();
        var devicePerformance = Dispatcher.Get<DevicePerformance>()!;
        devicePerformance.referenceMemoryMax = devicePerformance.referenceFrequencyCPU = devicePerformance.referenceFPS = 1;
        if (!isNew) (Manager.firstMatches, Manager.hintSeconds, Difficulty.homeProbability) = (0, 0, 0);
    }

    static PlayerCrowd Unshielded(PlayerCrowd crowd)
    {
        Play.Frames(2);
        crowd.Shield = false;
        return crowd;
    }
}
