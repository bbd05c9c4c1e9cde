using System.Globalization;

namespace Vrex;

/// <summary>Player's data for one weekly leaderboard.</summary>
public class DataTop : Data
{
    /// <summary>Usual and highest values of <see cref="RivalProgressLimit"/> for a player above the high score, where scores grow slowly.</summary>
    const double UsualLateLimit = 0.02, HighestLateLimit = 1;

    public DataTop(string id, IReference reference) : base(id, reference)
    {
        Entered = (reference as ReferenceTop)?.entered == true;
        Members.OnChangedCollection += Send;
    }

    public DataTop(Dictionary<string, object?>? dictionary) : base(dictionary) => Members.OnChangedCollection += Send;

    /// <summary>Whether the player takes part.</summary>
    [Saved] public bool Entered { get; private set; }

    /// <summary>End of the current week in seconds since 1970.</summary>
    public double End { get; private set; }

    /// <summary>Player's place from which his next climb is counted. 0 is the first place, and also means that no place was saved this week.</summary>
    [Saved] public long LastPlace { get; set; }

    /// <summary>Player's place before a climb that he has not been shown yet, because other windows are open. 0 is the first place, null means no such climb.</summary>
    public long? PlaceBeforeClimb { get; set; }

    /// <summary>Number of the last week that is over, counted as in <see cref="LeaderboardWeek"/>. The current week is the next one.</summary>
    [Saved] public long RewardedVersion { get; private set; } = -1;

    /// <summary>Whether the player has been told that he can collect the reward for <see cref="RewardPlace"/>.</summary>
    public bool Show { get; set; }

    /// <summary>Place for which the player can collect a reward. 1 is the first place, 0 or less means no reward.</summary>
    [Saved] public long RewardPlace { get; set; }

    /// <summary>Limit for the growth of the rivals' scores in the current week, as a power of ten: 2 lets a score grow a hundredfold. 0 if there is no limit.</summary>
    [Saved("progress")] public double RivalProgressLimit { get; private set; }

    /// <summary>All rows of the leaderboard, from the first place to the last.</summary>
    public DataMembers Members { get; } = new();

    public override ReferenceTop? Reference => base.Reference as ReferenceTop;

    /// <summary>Player's present score on the leaderboard.</summary>
    public override double Score { get => Reference?.DataScore?.Score ?? 0; set { } }

    /// <summary>Player's current place. 0 is the first place, -1 means that the rows have not been calculated yet.</summary>
    public long Place => Members.Me?.Place ?? -1;

    /// <summary>Number of places that the player has lost since <see cref="LastPlace"/> was saved. Negative if he has climbed.</summary>
    public long Delta => LastPlace == 0 || Place < 0 ? 0 : Place - LastPlace;

    /// <summary>Seconds until the week ends.</summary>
    public double Left => End - ExtensionsBase.CurrentTime();

    /// <summary>Whether the player has climbed far enough from <see cref="LastPlace"/> to be shown a window about it.</summary>
    public bool HasClimbed => Entered && IsClimbFrom(LastPlace);

    /// <summary>Makes the player take part. The rivals are adapted to the player's present score.</summary>
    public void Enter()
    {
        Entered = true;
        Begin();
        UpdateStandings();
        Send();
    }

    /// <summary>Saves the player's current place, from which his next climb is then counted.</summary>
    public void SaveLastPlace()
    {
        LastPlace = Place;
        Send();
    }

    /// <summary>Gives the reward for <see cref="RewardPlace"/>, which can be collected only once.</summary>
    public void PayReward(IPayer payer)
    {
        Reference?.Rewards?.GetByPlace(RewardPlace)?.Pay(payer, null, 1);
        RewardPlace = -1;
        Send();
    }

    /// <summary>Updates the scores of the rivals, and starts a new week when the old one is over. Forgets a climb that the player has lost before it was shown.</summary>
    public void UpdateStandings()
    {
        var now = ExtensionsBase.CurrentTime();
        var present = Running.At(now);
        // The saved week lies in the future: the clock was far ahead and has been corrected.
        if (RewardedVersion <= 0 || Running.Number > present.Number + 1)
        {
            Begin();
        }
        else if (Running.Number < present.Number)
        {
            FixPlace();
            // Reset the score now and not when the reward is collected: by then it contains points of the new week.
            Reference?.DataScore?.Reset();
            // No rival is faster than the player was, so he can win at any stage of a game. A score that was reset sets no limit.
            RivalProgressLimit = Math.Max(Math.Log10(Score / StartScore), 0);
            Begin();
        }
        End = Running.End;
        Fill(now);
        if (PlaceBeforeClimb is { } before && !IsClimbFrom(before)) (LastPlace, PlaceBeforeClimb) = (before, null);
    }

    /// <summary>Whether a climb from the given place to the player's current one deserves a window: it is long enough, or leads to the first place.</summary>
    bool IsClimbFrom(long place) => Place >= 0 && Place < place && (Place == 0 || place - Place >= (Reference?.leastClimb ?? 1));

    /// <summary>Week that the leaderboard is in. Stays the same if the clock is set back by less than a week.</summary>
    LeaderboardWeek Running => new(RewardedVersion + 1, Reference?.highScore ?? 1, Reference?.lowScore ?? 1, RivalProgressLimit > 0 ? RivalProgressLimit : double.MaxValue);

    /// <summary>Player's score at the start of the week, at least the lowest one from which the rivals start.</summary>
    double StartScore => Math.Max(Reference?.DataStartScore?.Value ?? 0, Reference?.lowScore ?? 1);

    /// <summary>Starts the leaderboard anew for the current calendar week, with new rivals.</summary>
    void Begin()
    {
        if (Score > Reference?.highScore && RivalProgressLimit is <= 0 or > HighestLateLimit) RivalProgressLimit = UsualLateLimit;
        var now = ExtensionsBase.CurrentTime();
        var week = Running.At(now);
        RewardedVersion = week.Number - 1;
        Reference?.DataStartScore?.Set(week.EstimateStartScore(Score, now));
        // A better place among new rivals is no climb.
        (LastPlace, PlaceBeforeClimb) = (0, null);
    }

    /// <summary>Stores the player's final place of the week as <see cref="RewardPlace"/>. An uncollected reward for a better place is kept instead.</summary>
    void FixPlace()
    {
        Fill(Running.End);
        if (!Entered || Place < 0 || RewardPlace > 0 && RewardPlace <= Place + 1) return;
        RewardPlace = Place + 1;
        Show = false;
    }

    /// <summary>Calculates all rows of the leaderboard for a time in seconds since 1970.</summary>
    void Fill(double time)
    {
        Members.Init();
        if (Members.Items.Count == 0) return;
        var rivals = Running.Rivals(Members.Items.Count - 1, StartScore, time)
            .Select((rival, index) => (rival.Id, rival.Score, Nick: NickOf(index)));
        var standings = rivals.Append((Id: 0, Score, Nick: Reference?.PlayerNick ?? "")).OrderByDescending(member => member.Score).ThenBy(member => member.Id);
        var place = 0;
        foreach (var (id, score, nick) in standings)
        {
            var member = (DataMember)Members.Items[place];
            member.Place = place++;
            member.IsMe = id == 0;
            member.PlayerId = id.ToString(CultureInfo.InvariantCulture);
            member.Score = score;
            member.Nick = nick;
        }
        Members.Send();
    }

    /// <summary>Returns the name of a rival. The names change from week to week.</summary>
    string NickOf(int rival) => Reference?.nicks is { Count: > 0 } nicks ? nicks[(int)((Running.Number + rival) % nicks.Count)] : "";
}
