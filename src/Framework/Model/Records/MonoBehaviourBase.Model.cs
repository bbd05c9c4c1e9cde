namespace Vrex;

// The services that keep records and the player's data.
public abstract partial class MonoBehaviourBase
{
    static readonly CachedService<ICaseGenerator> caseGenerator = new(StaticType.CaseGenerator);
    static readonly CachedService<ISummaryInfo> summaryInfo = new(StaticType.SummaryInfo);
    static readonly CachedService<IReferencesContainer> referencesContainer = new(StaticType.ReferencesContainer);
    static readonly CachedService<IProfileCommon> profile = new(StaticType.ProfileCommon);
    static readonly CachedService<IRankSystem> rankSystem = new(StaticType.RankSystem);

    /// <summary>Places new boxes on the board.</summary>
    public static ICaseGenerator? CaseGenerator => caseGenerator.Value;

    /// <summary>Adds up all bonuses on a characteristic, such as earnings or speed.</summary>
    public static ISummaryInfo? SummaryInfo => summaryInfo.Value;

    /// <summary>Configuration records of the running game.</summary>
    public static IReferencesContainer? ReferencesContainer => referencesContainer.Value;

    /// <summary>The player's saved data.</summary>
    public static IProfileCommon? Profile => profile.Value;

    public static IRankSystem? RankSystem => rankSystem.Value;

    /// <summary>Pays prices and receives rewards for the player. This is the <see cref="Profile"/>.</summary>
    public static IPayer? Payer => Profile;

    public static DataPendingRewards? PendingRewards => Profile?.GetDatas<DataPendingRewards>(ReferenceType.PendingRewards);
}
