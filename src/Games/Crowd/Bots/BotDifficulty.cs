namespace Vrex.CROWD;

/// <summary>Sets how strong a bot's crowd is: its followers at the start, the size at which it hunts, and how far it roams.</summary>
public class BotDifficulty : MonoBehaviourBase
{
    const int HomePoints = 12, BonusFollowers = 10;

    /// <summary>Lowest rank of careful bots. Bots below it are timid.</summary>
    const int CarefulRank = 4;

    /// <summary>Lowest rank of bold bots.</summary>
    const int BoldRank = 7;

    /// <summary>Lowest rank whose reward adds followers to a bot at the start.</summary>
    const int FirstRewardingRank = 3;

    /// <summary>Number of people at which a bold bot starts to hunt other crowds.</summary>
    public Clamper agression = new(60, 80, 100);

    /// <summary>Chance that a bot's crowd stays in its home area, 0 to 1. In beginner matches all of them stay there.</summary>
    public float homeProbability;

    /// <summary>Radius of a bot's home area in metres.</summary>
    public float homeRadius = 30;

    /// <summary>Number of strong bots in beginner matches. They start with ten followers and have a larger home area.</summary>
    public int rivals = 3;

    /// <summary>Radius in metres of the strong bots' home area.</summary>
    public float rivalsRadius = 60;

    /// <summary>Chance that a bot that is not timid starts with ten more followers, 0 to 1.</summary>
    public float bonusProbability = 0.07f;

    static bool IsFirstMatch => ActionServices.GameManager is GameManagerCrowd { IsFirstMatch: true };

    /// <summary>Returns the number of followers with which a bot starts: the rewards of all ranks below its own, and sometimes a bonus.</summary>
    public int InitialFollowers(PlayerCrowd crowd)
    {
        if (IsRival(crowd)) return BonusFollowers;
        var level = crowd.Rank?.Level ?? 0;
        var count = 0;
        for (var passed = FirstRewardingRank; passed < level; passed++)
            if (RankSystem?.GetRank(passed - 1)?.Rewards?.Items is [ReferencePrice first, ..]) count += (int)first.amount;
        return level >= CarefulRank && GameRandom.Generator.NextSingle() < bonusProbability ? count + BonusFollowers : count;
    }

    /// <summary>Adjusts a bot's AI to its rank. Bots of low rank hunt later and search for strollers further away.</summary>
    public void Apply(AIGangs brain, PlayerCrowd crowd)
    {
        (var patience, brain.SearchDistance) = crowd.Rank?.Level switch
        {
            < CarefulRank => (3, 70),
            < BoldRank => (2, 40),
            _ => (1, brain.SearchDistance),
        };
        brain.AgressionCount *= patience;
        if (IsFirstMatch || GameRandom.Generator.NextSingle() < homeProbability)
            brain.StayHome(ActionServices.RespawnController?.GetNear(Spawn.NoTeam, crowd.Transform.Position, IsRival(crowd) ? rivalsRadius : homeRadius, HomePoints));
    }

    bool IsRival(PlayerCrowd crowd) => IsFirstMatch && crowd.Team <= rivals;
}
