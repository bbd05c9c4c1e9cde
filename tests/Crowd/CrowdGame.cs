namespace Crowd.Tests;

/// <summary>The real crowd battle in its town, with all its windows. It begins in the hangar, on an ordinary day.</summary>
public sealed class CrowdGame : RunningGame
{
    /// <summary>The middle of the great square.</summary>
    public static readonly Vector3 Centre = new(300, 0, 300);

    /// <summary>In the long street by the wall, with room to the north and south.</summary>
    public static readonly Vector3 Street = Centre + new Vector3(-110, 0, 0);

    const int FewFollowers = 5;

    readonly bool isNew;

    /// <param name="day">The special day that is on, without "events."; none, unless told.</param>
    /// <param name="isNew">Whether all is as a new player finds it. Else the player has few followers and played before.</param>
    public CrowdGame(string? day = null, bool isNew = false) : base("crowd")
    {
        this.isNew = isNew;
        Start(Play.Begin);
        SetDay(day);
        if (!isNew) Long("peoples").Set(FewFollowers);
        Get<DataBool>(ReferenceType.Bools, "bools.privacyPolicy").Set(true);
        // The calendar would come before everything else. The time that a frame has read stays until the next.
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

    /// <summary>The player's crowd, while a match is on.</summary>
    public PlayerCrowd Mine => Manager.GetPlayers().Single(crowd => crowd.IsMine);

    public DataLong Long(string id) => Get<DataLong>(ReferenceType.Longs, "longs." + id);
    public DataUnitCrowd Skin(string name) => Get<DataUnitCrowd>(ReferenceType.Units, "units." + name);
    public DataEffectCrowd Effect(string name) => Get<DataEffectCrowd>(ReferenceType.Effects, "effects." + name);

    /// <summary>Begins that day now. Without one, a day has just ended and the pause after it is long.</summary>
    public void SetDay(string? name)
    {
        foreach (var other in SpecialDays.Items) other.Reset();
        var day = SpecialDays.Current = Get<DataGameEvent>(ReferenceType.GameEvents, "events." + (name ?? "dayOfForce"));
        var now = Clock.Now;
        if (name == null) Clock.SetNow(now.AddDays(-1).AddSeconds(-1));
        day.Start();
        day.SetInformed(true);
        Clock.SetNow(now);
        SpecialDays.Reference!.delay = name == null ? double.MaxValue : SpecialDays.Reference.delay;
    }

    public PlayerCrowd StartMatch()
    {
        Tell(Message.ToBattle);
        Play.Until(() => Dispatcher.Started);
        return Mine;
    }

    /// <summary>A match in which only those are that the test brings: no bots, strollers, pick-ups or statuettes. The first shield is off.</summary>
    public PlayerCrowd StartEmptyMatch(int seconds = 120)
    {
        Manager.Timer.timer = seconds;
        Manager.Statuettes.giftsCount = Clamper.Zero;
        Manager.bonusesController!.bonusesMax = 0;
        (Dispatcher.botsCount, Dispatcher.maxNeutralsCount) = (0, Clamper.Zero);
        return Unshielded(StartMatch());
    }

    /// <summary>Takes what the match has brought, and goes back to the hangar.</summary>
    /// <returns>The pages that came meanwhile.</returns>
    public List<Page> CollectAndLeave()
    {
        if (CurrentPage is not (Page.Result or Page.Respawn)) Tell(Message.RequestPage, Page.Respawn, Mine);
        return ClosePopups();
    }

    /// <summary>Leaves one window after the other, and every ad, until the hangar stays.</summary>
    /// <returns>Their pages.</returns>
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

    /// <summary>A bot's crowd of so many, which stands still and has no shield.</summary>
    public PlayerCrowd AddBot(int team, int count, Vector3 place)
    {
        var leader = Dispatcher.InstantiateBot(team, Skins.Neutral, place)!;
        (leader.Brain!.Enabled, leader.Player!.Nick) = (false, $"Bot {team}");
        Play.Frames(1);
        Grow(leader.Player, count);
        return Unshielded(leader.Player);
    }

    public ColliderInfoCrowd AddStroller(Vector3 place) => Dispatcher.InstantiateBot(Spawn.NoTeam, Skins.Neutral, place)!;

    /// <summary>Lets strollers join, each on his place, until the crowd has so many.</summary>
    public void Grow(PlayerCrowd crowd, int count)
    {
        while (crowd.Count < count)
        {
            var unit = AddStroller(crowd.Transform.Position);
            unit.PlaceAt(crowd.Recruiter.SetMine(unit, attack: false)!.Position);
        }
    }

    /// <summary>Puts a crowd elsewhere, everybody on his place.</summary>
    public static void Move(PlayerCrowd crowd, Vector3 place)
    {
        crowd.ColliderInfo.PlaceAt(place);
        foreach (var follower in crowd.Followers) ((ColliderInfoCrowd)follower.ColliderInfo!).PlaceAt(follower.MainTarget!.Position);
    }

    /// <summary>A larger crowd takes all followers of this one, and then its leader.</summary>
    public static void Defeat(PlayerCrowd hunter, PlayerCrowd prey)
    {
        foreach (var follower in prey.Followers.ToArray()) hunter.Recruiter.SetMine((ColliderInfoCrowd)follower.ColliderInfo!, attack: true);
        hunter.Recruiter.SetMine(prey.ColliderInfo, attack: true);
    }

    /// <summary>As many people as the best machine gets, on whichever machine the test runs.</summary>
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
