namespace Vrex;

/// <summary>Marks what makes objects from templates.</summary>
public interface IFactory;
