namespace Vrex;

/// <summary>The maps of a game.</summary>
public class ReferenceScenes : ReferenceList<ReferenceScene>;
