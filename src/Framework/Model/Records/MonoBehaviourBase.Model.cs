namespace Vrex;

// The services that keep the records and what the player has.
public abstract partial class MonoBehaviourBase
{
    static readonly CachedService<ICaseGenerator> caseGenerator = new(StaticType.CaseGenerator);
    static readonly CachedService<ISummaryInfo> summaryInfo = new(StaticType.SummaryInfo);
    static readonly CachedService<IReferencesContainer> referencesContainer = new(StaticType.ReferencesContainer);
    static readonly CachedService<IProfileCommon> profile = new(StaticType.ProfileCommon);
    static readonly CachedService<IRankSystem> rankSystem = new(StaticType.RankSystem);

    public static ICaseGenerator? CaseGenerator => caseGenerator.Value;
    public static ISummaryInfo? SummaryInfo => summaryInfo.Value;
    public static IReferencesContainer? ReferencesContainer => referencesContainer.Value;
    public static IProfileCommon? Profile => profile.Value;
    public static IRankSystem? RankSystem => rankSystem.Value;
    public static IPayer? Payer => Profile;
    public static DataPendingRewards? PendingRewards => Profile?.GetDatas<DataPendingRewards>(ReferenceType.PendingRewards);
}
