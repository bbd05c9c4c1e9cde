namespace Vrex;

/// <summary>The shop section that offers a bonus or a product.</summary>
public enum BonusPlace { None = 0, Shop = 1, Boosts = 2, InApp = 3, Sale = 4 }
