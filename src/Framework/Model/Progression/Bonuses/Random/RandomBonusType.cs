namespace Vrex;

/// <summary>What a random bonus brings.</summary>
public enum RandomBonusType { Earning = 0, GoldBox = 1 }
