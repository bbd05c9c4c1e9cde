namespace Vrex;

/// <summary>The offers for watching ads.</summary>
public class ReferenceActionsADS : ReferenceList<ReferenceActionADS>;
