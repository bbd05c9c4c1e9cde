namespace Vrex.EVOLUTION;

/// <summary>The profile of a variant of this game, which has nothing of its own yet.</summary>
public class ProfileEvolution : ProfileMergeGames;

/// <summary>The configuration of that variant.</summary>
public class ReferencesContainerEvolution : ReferencesContainerMergeGames;
