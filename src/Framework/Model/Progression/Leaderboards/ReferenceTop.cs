namespace Vrex;

/// <summary>A leaderboard of one week: what counts on it, and what the places bring.</summary>
public class ReferenceTop : ReferenceBase
{
    /// <summary>What the player has of this is the score.</summary>
    [Saved] public ReferenceType scoreReferenceType = ReferenceType.Resources;
    [Saved] public string scoreReferenceId = "resources.gold";

    /// <summary>The resource that keeps the score with which the player went into the week.</summary>
    public string startScoreId = "resources.tops.start";

    /// <summary>Whether the player takes part without being asked.</summary>
    public bool entered;

    /// <summary>The table of rewards.</summary>
    public string rewardsId = "rewards.place.tournament";

    /// <summary>What the best players have after months, and what the others have whom a newcomer meets.</summary>
    public double highScore = 1e6, lowScore = 1000;

    /// <summary>The names of the others. With fewer names than members some are called the same.</summary>
    public List<string> nicks = [];

    /// <summary>The text under whose name the player takes part.</summary>
    public string nickId = "strings.login";

    /// <summary>From how many places on a climb is worth a window. The first place always is.</summary>
    public long leastClimb = 1;

    public ReferenceTop() => type = ReferenceType.Tops;

    public Data? DataScore => ExtensionsBase.GetData<Data>(scoreReferenceType, scoreReferenceId);
    public DataResource? DataStartScore => ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, startScoreId);

    public string PlayerNick => ExtensionsBase.GetDatas<DataStrings>(ReferenceType.Strings)?.Dictionary.GetValueOrDefault(nickId)?.AmountString ?? "";

    public ReferenceRewardsPlace? Rewards =>
        ExtensionsBase.GetRefs<ReferenceRewardsPlaceContainer>(ReferenceType.RewardsPlace)?.GetRef<ReferenceRewardPlaceContainer>(rewardsId)?.rewards;
}

/// <summary>All leaderboards of a game.</summary>
public class ReferenceTops : ReferenceList<ReferenceTop>;
