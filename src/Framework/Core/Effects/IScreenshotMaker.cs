namespace Vrex;

/// <summary>Takes pictures of the screen.</summary>
public interface IScreenshotMaker : IStatic;
