namespace Vrex;

/// <summary>Weekly leaderboard: the score that counts, the rivals and the rewards.</summary>
public class ReferenceTop : ReferenceBase
{
    /// <summary>Type of the record whose data provides the player's score.</summary>
    [Saved] public ReferenceType scoreReferenceType = ReferenceType.Resources;

    /// <summary>Id of the record whose data provides the player's score.</summary>
    [Saved] public string scoreReferenceId = "resources.gold";

    /// <summary>Id of the resource that stores the player's score at the start of the week.</summary>
    public string startScoreId = "resources.tops.start";

    /// <summary>Whether every player takes part automatically.</summary>
    public bool entered;

    /// <summary>Id of the record with the rewards by place.</summary>
    public string rewardsId = "rewards.place.tournament";

    /// <summary>Scores that limit the rivals: that of the best players after months of play (highScore), and the lowest start score (lowScore).</summary>
    public double highScore = 1e6, lowScore = 1000;

    /// <summary>Names of the rivals. If there are too few, some rivals have the same name.</summary>
    public List<string> nicks = [];

    /// <summary>Id of the saved text with the player's name.</summary>
    public string nickId = "strings.login";

    /// <summary>Number of places that the player must climb to be told about it. Reaching the first place is always shown.</summary>
    public long leastClimb = 1;

    public ReferenceTop() => type = ReferenceType.Tops;

    /// <summary>Player's data that provides the score.</summary>
    public Data? DataScore => ExtensionsBase.GetData<Data>(scoreReferenceType, scoreReferenceId);

    /// <summary>Resource that stores the player's score at the start of the week.</summary>
    public DataResource? DataStartScore => ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, startScoreId);

    /// <summary>Name that the player has on the leaderboard.</summary>
    public string PlayerNick => ExtensionsBase.GetDatas<DataStrings>(ReferenceType.Strings)?.Dictionary.GetValueOrDefault(nickId)?.AmountString ?? "";

    /// <summary>Rewards by place, or null if there are none.</summary>
    public ReferenceRewardsPlace? Rewards =>
        ExtensionsBase.GetRefs<ReferenceRewardsPlaceContainer>(ReferenceType.RewardsPlace)?.GetRef<ReferenceRewardPlaceContainer>(rewardsId)?.rewards;
}

/// <summary>All leaderboards of a game.</summary>
public class ReferenceTops : ReferenceList<ReferenceTop>;
