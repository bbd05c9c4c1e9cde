using System.Globalization;

namespace Vrex;

/// <summary>How the player does on a leaderboard.</summary>
public class DataTop : Data
{
    public DataTop(string id, IReference reference) : base(id, reference)
    {
        Entered = (reference as ReferenceTop)?.entered == true;
        Members.OnChangedCollection += Send;
    }

    public DataTop(Dictionary<string, object?>? dictionary) : base(dictionary) => Members.OnChangedCollection += Send;

    /// <summary>Whether the player takes part.</summary>
    [Saved] public bool Entered { get; private set; }

    /// <summary>When the week ends, in seconds since 1970.</summary>
    public double End { get; private set; }

    /// <summary>The place at the last look, 0 for none.</summary>
    [Saved] public long LastPlace { get; set; }

    /// <summary>The number of the last week whose place has been fixed; the one after it is running.</summary>
    [Saved] public long RewardedVersion { get; private set; } = -1;

    /// <summary>Whether the player has been told of the reward.</summary>
    public bool Show { get; set; }

    /// <summary>The place whose reward waits, counted from 1; below that there is none.</summary>
    [Saved] public long RewardPlace { get; set; }

    /// <summary>The places from the first to the last, with who holds them.</summary>
    public DataMembers Members { get; } = new();

    public override ReferenceTop? Reference => base.Reference as ReferenceTop;
    public override double Score { get => Reference?.DataScore?.Score ?? 0; set { } }

    /// <summary>Counted from 0, and -1 for none.</summary>
    public long Place => Members.Me?.Place ?? -1;

    /// <summary>How many places the player has lost since the last look; below 0 for places won.</summary>
    public long Delta => LastPlace == 0 || Place < 0 ? 0 : Place - LastPlace;

    /// <summary>Seconds to the end.</summary>
    public double Left => End - ExtensionsBase.CurrentTime();

    /// <summary>Whether the player has climbed enough since the last look to be shown.</summary>
    public bool HasClimbed => Entered && Delta < 0 && (Place == 0 || -Delta >= (Reference?.leastClimb ?? 1));

    /// <summary>Whoever has come far since the week began meets others who have, too.</summary>
    public void Enter()
    {
        Entered = true;
        Begin(Running.At(ExtensionsBase.CurrentTime()));
        UpdateStandings();
        Send();
    }

    public void SaveLastPlace()
    {
        LastPlace = Place;
        Send();
    }

    /// <summary>Takes the reward for the last place.</summary>
    public void PayReward(IPayer payer)
    {
        Reference?.Rewards?.GetByPlace(RewardPlace)?.Pay(payer, null, 1);
        RewardPlace = -1;
        Send();
    }

    /// <summary>Lets the others play on to the present, and begins a new week when the old one is over.</summary>
    public void UpdateStandings()
    {
        var now = ExtensionsBase.CurrentTime();
        var present = Running.At(now);
        // A clock that was far ahead has been put right: nobody plays that week to its end.
        if (RewardedVersion <= 0 || Running.Number > present.Number + 1)
        {
            Begin(present);
        }
        else if (Running.Number < present.Number)
        {
            FixPlace();
            // The prize may be taken late, and must not cost what the new week has brought by then.
            Reference?.DataScore?.Reset();
            Begin(present);
            LastPlace = 0; // a place among other rivals is no climb
        }
        End = Running.End;
        Fill(now);
    }

    /// <summary>It goes on when the clock is set back by less than a week.</summary>
    LeaderboardWeek Running => new(RewardedVersion + 1, Reference?.highScore ?? 1, Reference?.lowScore ?? 1);

    void Begin(LeaderboardWeek leaderboardWeek)
    {
        RewardedVersion = leaderboardWeek.Number - 1;
        Reference?.DataStartScore?.Set(leaderboardWeek.EstimateStartScore(Score, ExtensionsBase.CurrentTime()));
    }

    /// <summary>A better place that still waits for its reward is not lost.</summary>
    void FixPlace()
    {
        Fill(Running.End);
        if (!Entered || Place < 0 || RewardPlace > 0 && RewardPlace <= Place + 1) return;
        RewardPlace = Place + 1;
        Show = false;
    }

    void Fill(double time)
    {
        Members.Init();
        if (Members.Items.Count == 0) return;
        var rivals = Running.Rivals(Members.Items.Count - 1, Reference?.DataStartScore?.Value ?? 0, time)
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

    /// <summary>Each week some leave and others join.</summary>
    string NickOf(int rival) => Reference?.nicks is { Count: > 0 } nicks ? nicks[(int)((Running.Number + rival) % nicks.Count)] : "";
}
