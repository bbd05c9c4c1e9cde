namespace Vrex.EVOLUTION;

/// <summary>Player profile of a variant of the merge game. It adds nothing yet.</summary>
public class ProfileEvolution : ProfileMergeGames;

/// <summary>Content records of a variant of the merge game. It adds nothing yet.</summary>
public class ReferencesContainerEvolution : ReferencesContainerMergeGames;
