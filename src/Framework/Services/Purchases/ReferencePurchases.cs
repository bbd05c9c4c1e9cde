namespace Vrex;

/// <summary>All products that the game sells for real money.</summary>
public class ReferencePurchases : ReferenceList<ReferencePurchase>;
