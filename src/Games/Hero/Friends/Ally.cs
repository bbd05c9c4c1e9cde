namespace Vrex.HERO;

/// <summary>What a friend can be asked to say.</summary>
public enum SayTextTypeHero { None = 0, SaveMe = 1, Thanks = 2 }
