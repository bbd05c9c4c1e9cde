namespace Vrex;

/// <summary>Marks what is saved.</summary>
public interface IData;
