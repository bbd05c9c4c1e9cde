namespace Vrex.UI.FARM;

/// <summary>Shows how far the farm has been read, then leads to the garden, and from there to the page that the farm has asked for.</summary>
public class WindowLoadingScreenFarm : COMMON.WindowLoadingWithCaption;
