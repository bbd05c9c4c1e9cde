namespace Vrex.CROWD;

/// <summary>What a bot's crowd is like: how many follow from the start, from when on it hunts, and how far it goes.</summary>
public class BotDifficulty : MonoBehaviourBase
{
    const int HomePoints = 12, BonusFollowers = 10;

    /// <summary>Bots below the first rank are timid, below the second careful; first followers are the rewards from the third on.</summary>
    const int CarefulRank = 4, BoldRank = 7, FirstRewardingRank = 3;

    /// <summary>From how many people on a bold bot hunts other crowds.</summary>
    public Clamper agression = new(60, 80, 100);

    /// <summary>That a bot's crowd stays home, as all do in the player's first matches, and how far it goes then.</summary>
    public float homeProbability, homeRadius = 30;

    /// <summary>So many are the ones to beat in the first matches: they begin with as many followers as the player, and in a larger home.</summary>
    public int rivals = 3;
    public float rivalsRadius = 60;

    /// <summary>That a bot which is not timid begins with ten more followers.</summary>
    public float bonusProbability = 0.07f;

    static bool IsFirstMatch => ActionServices.GameManager is GameManagerCrowd { IsFirstMatch: true };

    /// <summary>What the ranks below the bot's own have brought, and with luck some more.</summary>
    public int InitialFollowers(PlayerCrowd crowd)
    {
        if (IsRival(crowd)) return BonusFollowers;
        var level = crowd.Rank?.Level ?? 0;
        var count = 0;
        for (var passed = FirstRewardingRank; passed < level; passed++)
            if (RankSystem?.GetRank(passed - 1)?.Rewards?.Items is [ReferencePrice first, ..]) count += (int)first.amount;
        return level >= CarefulRank && GameRandom.Source.NextSingle() < bonusProbability ? count + BonusFollowers : count;
    }

    /// <summary>Low ranks hunt later, and run after strollers who are far off.</summary>
    public void Apply(AIGangs brain, PlayerCrowd crowd)
    {
        (var patience, brain.SearchDistance) = crowd.Rank?.Level switch
        {
            < CarefulRank => (3, 70),
            < BoldRank => (2, 40),
            _ => (1, brain.SearchDistance),
        };
        brain.AgressionCount *= patience;
        if (IsFirstMatch || GameRandom.Source.NextSingle() < homeProbability)
            brain.StayHome(ActionServices.RespawnController?.GetNear(Spawn.NoTeam, crowd.Transform.Position, IsRival(crowd) ? rivalsRadius : homeRadius, HomePoints));
    }

    bool IsRival(PlayerCrowd crowd) => IsFirstMatch && crowd.Team <= rivals;
}
