namespace Vrex;

/// <summary>Buys what the shop windows ask for by message.</summary>
public interface IInGameShop : IStatic;
